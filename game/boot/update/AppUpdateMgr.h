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
    // A build that runs here for the first time. The one before it is known unless the game is new here.
    static bool IsFirstLaunchApp() { return _build->isFirstLaunch; }
    static const engine::Text& OldVersion() { return _build->oldVersion; }
    static int OldVersionCode() { return _build->oldVersionCode; }

    /// The assets could not be copied or unpacked; the game does not go on. Its next start tries again.
    engine::Event<> OnSyncAssetFailed;
    /// At the start, and again after an update.
    engine::Event<> OnAllBundleLoaded;
    /// The game does not go on, for this reason.
    engine::Event<engine::Text> OnAppUnavailable;
    /// Where the new version is, and whether it is mandatory. DecidToDownloadVersionUpdate is the answer.
    engine::Event<engine::Text, bool> OnAppVersionUpdate;
    /// How much there is to download, such as "2.50MB". DecidToDownloadAssetUpdate is the answer.
    engine::Event<engine::Text> OnAssetUpdate;
    /// The part that is done, from 0 to 1, and for people: what has come, the total, and the speed.
    engine::Event<float, engine::Text, engine::Text, engine::Text> OnDownloadProgress;
    engine::Event<> OnDownloadCompleted;
    /// The new files are in their places. Now all that was loaded from the old ones goes.
    engine::Event<> OnProcessAssetCompleted;

    /// The start waits as long as this is set.
    bool DecidToDownloadVersionUpdate = true;
    /// The start waits until this is set.
    bool DecidToDownloadAssetUpdate = false;

    /// Finds the settings by name when they are first needed.
    engine::Callable<engine::Ref<AppUpdateSettings>(const engine::Text& name)> SettingsLoader;
    /// Writes what is asked and answered to the log.
    bool ShowLog = false;

    void OnCreated() override;
    void OnDestroyed() override { _downloads.clear(); }

    // In this order at the start. Without an answer of the service the game goes on as it is.

    /// Puts the assets in place and loads them.
    engine::Routine SyncAssetManifest();
    engine::Routine CheckAppState();
    engine::Routine CheckVersionAndAssetUpdate();

    // Parts of them.

    engine::Routine UncompressAssets();
    engine::Routine LoadBundles();
    engine::Routine CheckVersionUpdate();
    engine::Routine CheckAssetUpdate();
    /// Installs what the player has accepted.
    engine::Routine DownloadAssets();
    /// Whether no installed file is missing.
    static bool CheckAssetIntegrity();
    static void ClearPersistentDataPath() { AssetStore::Clear(); }
    /// Leaves out what an earlier run has downloaded.
    static void PreProcessDownloadList(std::vector<AssetChange>& downloadList, int64_t& totalSize);

    /// An error when there are none.
    const AppUpdateSettings& Settings();

    // The next start does these again.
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
    engine::Routine RepairAssets();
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
    std::set<engine::Text> _distrustedFiles;  // damaged ones, and those whose patches did not fit
    bool _hasCheckedAgain = false;
};

}  // namespace GameFramework
