#pragma once

#include <memory>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/boot/update/AppUpdateSettings.h"
#include "game/boot/update/AssetDownload.h"
#include "game/boot/update/UpdateProtocol.h"

namespace GameFramework {

/// Brings the game up to date while it starts: copies the installed assets to where updates can change them,
/// and asks the update service what is new. The boot scene runs its routines one after the other and answers
/// its events.
class AppUpdateMgr : public engine::Component {
public:
    // Whether this build runs here for the first time, and which one ran before it. The latter is known
    // unless the game is new on this device.
    static bool IsFirstLaunchApp() { return _build->isFirstLaunch; }
    static const engine::Text& OldVersion() { return _build->oldVersion; }  // for scripts
    static int OldVersionCode() { return _build->oldVersionCode; }          // for scripts

    /// The assets could not be copied or unpacked, so the game stops here. Its next start tries again.
    engine::Event<> OnSyncAssetFailed;
    /// All bundles are loaded: at the start, and again after an update.
    engine::Event<> OnAllBundleLoaded;
    /// The service does not let the game run, for this reason.
    engine::Event<engine::Text> OnAppUnavailable;
    /// There is a new version, at this address; the flag says whether it is mandatory. The listener answers
    /// with DecidToDownloadVersionUpdate.
    engine::Event<engine::Text, bool> OnAppVersionUpdate;
    /// There are new assets of this size, such as "2.50MB". The listener answers with
    /// DecidToDownloadAssetUpdate.
    engine::Event<engine::Text> OnAssetUpdate;
    /// The progress from 0 to 1, and three texts: the received size, the total, and the speed.
    engine::Event<float, engine::Text, engine::Text, engine::Text> OnDownloadProgress;
    engine::Event<> OnDownloadCompleted;
    /// The new files are installed. Listeners have to let go of everything that was loaded from the old ones.
    engine::Event<> OnProcessAssetCompleted;

    /// The start waits as long as this is true.
    bool DecidToDownloadVersionUpdate = true;
    /// The start waits until this is true.
    bool DecidToDownloadAssetUpdate = false;

    /// Finds the settings by their name, when they are first needed.
    engine::Callable<engine::Ref<AppUpdateSettings>(const engine::Text& name)> SettingsLoader;
    /// Whether requests and replies are written to the log.
    bool ShowLog = false;

    void OnCreated() override;
    void OnDestroyed() override { _downloads.clear(); }

    // The start runs these routines in this order. When the service does not answer, the game continues with
    // what it has.

    /// Copies the installed assets and loads them.
    engine::Routine SyncAssetManifest();
    engine::Routine CheckAppState();
    engine::Routine CheckVersionAndAssetUpdate();

    // These are steps of the routines above.

    engine::Routine UncompressAssets();
    engine::Routine LoadBundles();
    engine::Routine CheckVersionUpdate();
    engine::Routine CheckAssetUpdate();
    /// Downloads and installs the update that the player has accepted.
    engine::Routine DownloadAssets();
    /// Whether all files of the installed assets exist.
    static bool CheckAssetIntegrity();
    static void ClearPersistentDataPath() { AssetStore::Clear(); }
    /// Removes files from the list that an earlier run has downloaded.
    static void PreProcessDownloadList(std::vector<AssetChange>& downloadList, int64_t& totalSize);

    /// The settings; it is an error when there are none.
    const AppUpdateSettings& Settings();

    // After these, the next start copies or unpacks the assets again.
    static void DeleteStreamingAssetsSyncedKey();
    static void DeleteStreamingAssetsUncompressedKey();
    static void DeleteAssetsUpdateCheckPostDataKey();

private:
    struct Build {
        bool isFirstLaunch = false;
        engine::Text oldVersion;
        int oldVersionCode = -1;
    };

    static void ReadOldBuild();
    engine::Routine CopyInstalledAssets();
    engine::Routine TryToLoadBundles();
    engine::Routine StopWithoutAssets();
    engine::Routine Ask(engine::Text request, engine::Text address, std::string body, engine::Json* reply);
    engine::Routine OfferVersion(engine::Json reply);
    engine::Routine OfferAssets(engine::Json reply);
    engine::Routine ExecDownload(std::vector<AssetChange> changes);
    void ReportProgress();
    engine::Routine CheckAgain(std::set<engine::Text> failedFiles);
    engine::Routine Install(std::vector<AssetChange> changes);

    inline static engine::PerRun<Build> _build;
    engine::Ref<AppUpdateSettings> _appUpdateSettings;
    std::vector<AssetChange> _downloadList;
    std::vector<std::unique_ptr<AssetDownload>> _downloads;
    std::set<engine::Text> _distrustedFiles;  // damaged files, and those whose patches did not fit
    bool _hasCheckedAgain = false;
};

}  // namespace GameFramework
