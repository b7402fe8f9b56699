#include "game/boot/update/AppUpdateMgr.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"
#include "engine/system/FolderLock.h"
#include "engine/system/Preferences.h"
#include "engine/threads/Job.h"
#include "game/boot/About.h"
#include "game/boot/update/FileHashUtils.h"
#include "game/boot/update/StreamingAssetsManifest.h"
#include "game/common/GameConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/common/assets/BundleFile.h"

using namespace engine;

namespace GameFramework {
namespace {

constexpr const char* VersionCodeKey = "VersionCode";
constexpr const char* AboutKey = "About";
constexpr const char* StreamingAssetsSyncedKey = "StreamingAssetsSynced";
constexpr const char* StreamingAssetsUncompressedKey = "StreamingAssetsUncompressed";
constexpr const char* AssetsUpdateCheckPostDataKey = "AssetsUpdateCheckPostData";

/// A full disk is no error here: copying the files notices it and tells the player.
void Save() { Contain(Preferences::Save); }

void Forget(std::string_view key) {
    Preferences::Delete(key);
    Save();
}

/// The relative paths of the installed assets; empty when nothing is to be copied.
std::vector<Text> InstalledAssets() {
    const auto manifest = Assets::Find<StreamingAssetsManifest>("StreamingAssetsManifest");
    return manifest ? manifest->Paths : std::vector<Text>();
}

bool HasAllBundles() {
    const BundleManifest* manifest = ABManager::Manifest();
    const auto isLoaded = [](const auto& build) { return Bundle::Find(build.AssetBundleName) != nullptr; };
    return manifest && !manifest->Builds.empty() && std::ranges::all_of(manifest->Builds, isLoaded);
}

Text ShownSize(int64_t size) { return UDownloader::GetShownSize(static_cast<float>(size)); }

}  // namespace

void AppUpdateMgr::OnCreated() {
    const auto about = Assets::Find<About>("About");
    if (about && about->VersionCode != Preferences::GetInt(VersionCodeKey)) {
        _build->isFirstLaunch = true;
        if (Preferences::Has(AboutKey)) ReadOldBuild();
        Preferences::SetInt(StreamingAssetsSyncedKey, 0);
        Preferences::SetInt(StreamingAssetsUncompressedKey, 0);
        Preferences::SetInt(VersionCodeKey, about->VersionCode);
        Preferences::SetText(AboutKey, Format("{0}({1})", GameConfig::Version(), about->VersionCode));
        Forget(AssetsUpdateCheckPostDataKey);
    }
    Log::Info(Format("IsFirstLaunchApp : {0}", IsFirstLaunchApp()));
}

void AppUpdateMgr::ReadOldBuild() {
    const Text about = Preferences::GetText(AboutKey);
    const auto parts = Split(about, '(');
    const auto code = ReadNumber<int>(Trim(parts.back(), ")"));
    if (parts.size() != 2 || !code) return Log::Error("the last version cannot be read: " + about);
    _build->oldVersion = parts[0];
    _build->oldVersionCode = *code;
}

const AppUpdateSettings& AppUpdateMgr::Settings() {
    if (!_appUpdateSettings && SettingsLoader) _appUpdateSettings = SettingsLoader("AppUpdateSettings");
    if (!_appUpdateSettings) throw Error("_appUpdateSettings not Loaded");
    return *_appUpdateSettings;
}

void AppUpdateMgr::DeleteStreamingAssetsSyncedKey() { Forget(StreamingAssetsSyncedKey); }
void AppUpdateMgr::DeleteStreamingAssetsUncompressedKey() { Forget(StreamingAssetsUncompressedKey); }
void AppUpdateMgr::DeleteAssetsUpdateCheckPostDataKey() { Forget(AssetsUpdateCheckPostDataKey); }

/// When several windows open at once, one after the other does this.
Routine AppUpdateMgr::SyncAssetManifest() {
    const FolderLock turn(Files::PersistentFolder());
    if (!turn.Take()) {
        co_await Until([&turn] { return turn.Take(); });
        Preferences::Reload();  // the other one may have copied the assets
    }
    const bool isInstalled = Contain(AssetStore::FinishInstall);
    const bool isHalfUnpacked = AssetStore::DropFatalArchives();
    const bool isSynced = Preferences::GetInt(StreamingAssetsSyncedKey) != 0;
    if (!isInstalled || isHalfUnpacked || !isSynced || !CheckAssetIntegrity()) co_await CopyInstalledAssets();
    co_await UncompressAssets();
    co_await LoadBundles();
}

bool AppUpdateMgr::CheckAssetIntegrity() {
    const bool isWhole = AssetStore::HasAll(InstalledAssets());
    if (!isWhole) Log::Warning("资源不完整,重新同步");
    return isWhole;
}

Routine AppUpdateMgr::CopyInstalledAssets() {
    if (ShowLog) Log::Info("SyncAssetManifest");
    DeleteStreamingAssetsSyncedKey();  // a start that is interrupted after this line begins again
    const auto copying = Job::Run([paths = InstalledAssets()] {
        ClearPersistentDataPath();
        AssetStore::CopyInstalled(paths);
    });
    co_await copying;
    if (!copying->Succeeded()) co_await StopWithoutAssets();
    Preferences::Delete(StreamingAssetsUncompressedKey);
    Preferences::Delete(AssetsUpdateCheckPostDataKey);
    Preferences::SetInt(StreamingAssetsSyncedKey, 1);
    Save();
}

Routine AppUpdateMgr::UncompressAssets() {
    if (Preferences::GetInt(StreamingAssetsUncompressedKey) != 0) co_return;
    if (ShowLog) Log::Info("UncompressAssets");
    std::vector<Ref<Job>> unpacking;
    for (const std::string& archive : AssetStore::Archives())
        unpacking.push_back(Job::Run([archive] { AssetStore::Unpack(archive); }));
    for (const auto& job : unpacking) co_await job;
    if (!std::ranges::all_of(unpacking, &Job::Succeeded)) co_await StopWithoutAssets();
    Preferences::SetInt(StreamingAssetsUncompressedKey, 1);
    Save();
}

/// Loads the bundles. When their list or one of them is damaged, the installed ones take their place.
Routine AppUpdateMgr::LoadBundles() {
    if (ShowLog) Log::Info("LoadAssetbundle");
    co_await TryToLoadBundles();
    if (!HasAllBundles()) {
        co_await ABManager::Unload();
        co_await CopyInstalledAssets();
        co_await UncompressAssets();
        co_await TryToLoadBundles();
    }
    if (!HasAllBundles()) co_await StopWithoutAssets();
    OnAllBundleLoaded.InvokeContained();
}

/// Loads the bundles and checks them meanwhile. Damaged ones are repaired from the installation, and all are
/// loaded again; those that it lacks come with the next update.
Routine AppUpdateMgr::TryToLoadBundles() {
    if (!Contain([] { ABManager::Initialize(); })) co_return;
    const auto damaged = std::make_shared<std::vector<BundleManifest::BundleBuild>>();
    const auto check = Job::Run(
        [damaged, bundles = *ABManager::Manifest()] { *damaged = AssetStore::FindDamaged(bundles); });
    co_await ABManager::LoadAllBundles();
    co_await check;
    if (damaged->empty()) co_return;
    const auto lost = std::make_shared<std::set<Text>>();
    co_await Job::Run([=] { *lost = AssetStore::Repair(*damaged); });
    _distrustedFiles.merge(*lost);
    co_await ABManager::Unload();
    ABManager::Initialize();
    co_await ABManager::LoadAllBundles();
}

/// Stops the start: an incomplete set of assets would not work together. The next start copies the installed
/// ones again.
Routine AppUpdateMgr::StopWithoutAssets() {
    DeleteStreamingAssetsSyncedKey();
    OnSyncAssetFailed.InvokeContained();
    co_await Until([] { return false; });
}

/// Asks the update service. The reply stays null when there is none that can be read.
Routine AppUpdateMgr::Ask(Text request, Text address, std::string body, Json* reply) {
    if (ShowLog) Log::Info(address + "\n" + body);
    if (!UpdateProtocol::IsSafe(address)) {
        Log::Error("the update service needs an https address: " + address);
        co_return;
    }
    const auto answer = HttpRequest::PostJson(address, body, static_cast<float>(Settings().Timeout));
    co_await answer;
    const bool isRefused = answer->Status() >= 400;
    const Text error = isRefused ? Format("HTTP error {0}", answer->Status()) : answer->ErrorText();
    if (ShowLog) Log::Info(request + "\n" + (error.IsNone() ? Text(answer->Body()) : error));
    if (error.IsNone()) *reply = Json::Parse(answer->Body()).value_or(nullptr);
}

Routine AppUpdateMgr::CheckAppState() {
    Json reply;
    co_await Ask("CheckAppState", Settings().AppState, UpdateProtocol::AppStateRequest(), &reply);
    const AppState state = UpdateProtocol::ReadAppState(reply);
    if (state.Available) co_return;
    OnAppUnavailable.InvokeContained(state.Reason);
    co_await Until([] { return false; });
}

Routine AppUpdateMgr::CheckVersionAndAssetUpdate() {
    Json reply;
    co_await Ask("CheckVersionAndAssetUpdate", Settings().VersionAndAssetUpdate(),
                 UpdateProtocol::VersionAndAssetRequest(AssetStore::FileMap(_distrustedFiles)), &reply);
    co_await OfferVersion(reply);
    co_await OfferAssets(reply);
    co_await DownloadAssets();
}

Routine AppUpdateMgr::CheckVersionUpdate() {
    Json reply;
    co_await Ask("CheckVersionUpdate", Settings().VersionUpdate(), UpdateProtocol::VersionRequest(), &reply);
    co_await OfferVersion(reply);
}

Routine AppUpdateMgr::CheckAssetUpdate() {
    Text body = Preferences::GetText(AssetsUpdateCheckPostDataKey);
    if (body.IsEmpty()) {
        body = UpdateProtocol::AssetRequest(AssetStore::FileMap(_distrustedFiles));
        Preferences::SetText(AssetsUpdateCheckPostDataKey, body);
        Save();
    }
    Json reply;
    co_await Ask("CheckAssetUpdate", Settings().AssetUpdate(), body, &reply);
    co_await OfferAssets(reply);
    co_await DownloadAssets();
}

Routine AppUpdateMgr::OfferVersion(Json reply) {
    const VersionInfo version = UpdateProtocol::ReadVersionInfo(reply);
    if (!version.Upgrade) co_return;
    DecidToDownloadVersionUpdate = true;
    OnAppVersionUpdate.InvokeContained(version.Url, version.Mandatory);
    co_await Until([this] { return !DecidToDownloadVersionUpdate; });
}

Routine AppUpdateMgr::OfferAssets(Json reply) {
    std::vector<AssetChange> changes;
    int64_t size = 0;
    if (!Contain([&] { changes = UpdateProtocol::ReadDownloadList(reply, size); }) || changes.empty())
        co_return;
    PreProcessDownloadList(changes, size);
    if (size > 0) {  // otherwise the player has accepted the download in an earlier run
        DecidToDownloadAssetUpdate = false;
        OnAssetUpdate.InvokeContained(ShownSize(size));
        co_await Until([this] { return DecidToDownloadAssetUpdate; });
    }
    _downloadList = std::move(changes);
}

void AppUpdateMgr::PreProcessDownloadList(std::vector<AssetChange>& downloadList, int64_t& totalSize) {
    for (AssetChange& change : downloadList) {
        const Text md5 = FileHashUtils::MD5File(AssetStore::DownloadPath(change.Key));
        if (!FileHashUtils::IsSame(md5, change.Md5)) continue;
        change.Url = nullptr;
        totalSize -= change.Size;
    }
}

Routine AppUpdateMgr::DownloadAssets() {
    const std::vector<AssetChange> changes = std::exchange(_downloadList, {});
    if (changes.empty()) co_return;
    DeleteAssetsUpdateCheckPostDataKey();
    co_await ExecDownload(changes);
    const bool isComplete = std::ranges::all_of(_downloads, &AssetDownload::IsVerified);
    _downloads.clear();  // the downloaded files stay for the next start
    if (!isComplete) co_return Log::Error("the update cannot be downloaded: the game goes on without it");
    OnDownloadCompleted.InvokeContained();

    AssetStore::BeginInstall();
    std::vector<Ref<Job>> gathering;
    for (const AssetChange& change : changes)
        gathering.push_back(Job::Run([change] { AssetStore::Gather(change); }));
    for (const auto& job : gathering) co_await job;

    std::set<Text> failedFiles;
    for (size_t i = 0; i < changes.size(); ++i)
        if (!gathering[i]->Succeeded()) failedFiles.insert(changes[i].Key);
    if (failedFiles.empty())
        co_await Install(changes);
    else
        co_await CheckAgain(failedFiles);
}

Routine AppUpdateMgr::ExecDownload(std::vector<AssetChange> changes) {
    for (const AssetChange& change : changes)
        if (!change.Url.IsNone()) _downloads.push_back(std::make_unique<AssetDownload>(change));
    while (!std::ranges::all_of(_downloads, &AssetDownload::IsVerified) &&
           !std::ranges::any_of(_downloads, &AssetDownload::IsHopeless)) {
        for (const auto& download : _downloads) download->Update();
        ReportProgress();
        co_await NextFrame();
    }
}

void AppUpdateMgr::ReportProgress() {
    int64_t received = 0, total = 0;
    float speed = 0;
    for (const auto& download : _downloads) {
        received += download->ReceiveSize();
        total += download->TotalSize();
        speed += download->DownloadSpeed();
    }
    if (total == 0) return;
    OnDownloadProgress.InvokeContained(static_cast<float>(received) / static_cast<float>(total),
                                       ShownSize(received), ShownSize(total),
                                       UDownloader::GetShownSize(speed) + "/s");
}

/// Asks for updates again after patches that did not fit: the service then sends whole files. If that does
/// not help either, the game continues with its old assets.
Routine AppUpdateMgr::CheckAgain(std::set<Text> failedFiles) {
    Log::Error("Diff Patch Has Some Failed CheckAssetUpdate Again");
    for (const Text& key : failedFiles) Files::Delete(AssetStore::DownloadPath(key));
    _distrustedFiles.merge(failedFiles);
    if (!std::exchange(_hasCheckedAgain, true)) co_await CheckAssetUpdate();
}

/// Installs an update. When its tables or scripts have a fault, the game continues with its old assets.
Routine AppUpdateMgr::Install(std::vector<AssetChange> changes) {
    const auto checking =
        Job::Run([decode = BundleFile::DecoderOf("encrypted")] { AssetStore::CheckGathered(decode); });
    co_await checking;
    if (!checking->Succeeded()) co_return Log::Error("the update has a fault: the game goes on without it");
    const auto isArchive = [](const AssetChange& change) { return AssetStore::IsArchive(change.Key); };
    if (std::ranges::any_of(changes, isArchive)) DeleteStreamingAssetsUncompressedKey();
    const auto installing = Job::Run(AssetStore::Install);
    co_await installing;
    if (!installing->Succeeded()) co_await StopWithoutAssets();
    co_await UncompressAssets();
    OnProcessAssetCompleted.InvokeContained();
    co_await ABManager::Unload();
    co_await LoadBundles();
}

}  // namespace GameFramework
