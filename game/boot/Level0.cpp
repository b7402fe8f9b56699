#include "game/boot/Level0.h"

#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/Startup.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/TempData.h"
#include "game/common/Utility.h"
#include "game/common/assets/Loader.h"
#include "game/player/net/ServerConfig.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// The options of a dialog that has to be answered.
const DialogOptions& WithoutClose() {
    static const DialogOptions options{.closeVisible = false, .cancelable = false};
    return options;
}

/// Waits until no dialog is open. Faults of scripts may be reported when they are loaded, and only one dialog
/// can be shown.
Wait UntilNoDialog() {
    return Until([] { return !PageMgr::IsPageActice("ConfirmPage"); });
}

/// A file that exists while the game starts. When the last start has left it behind, this one runs no scripts
/// before it has asked for updates, so that faulty scripts can be replaced.
std::string StartMark() { return Files::PersistentFolder() + "/start"; }

}  // namespace

void Level0::OnCreated() {
    LoadingLevel::OnCreated();
    _lastStartFailed = Files::Exists(StartMark());
    Contain([] { Files::Write(StartMark(), ""); });
    Log::Info("GameConfig.ChannelId : " + GameFramework::GameConfig::ChannelId());
    AppUpdateMgr->OnSyncAssetFailed.Add({this, &Level0::OnSyncAssetFailed});
    AppUpdateMgr->OnAppUnavailable.Add({this, &Level0::OnAppUnavailable});
    AppUpdateMgr->OnAppVersionUpdate.Add({this, &Level0::OnAppVersionUpdate});
    AppUpdateMgr->OnAssetUpdate.Add({this, &Level0::OnAssetUpdate});
    AppUpdateMgr->OnDownloadProgress.Add({this, &Level0::OnDownloadProgress});
    AppUpdateMgr->OnDownloadCompleted.Add({this, &Level0::OnDownloadCompleted});
    AppUpdateMgr->OnProcessAssetCompleted.Add({this, &Level0::OnProcessAssetCompleted});
    AppUpdateMgr->OnAllBundleLoaded.Add({this, &Level0::OnAllBundleLoaded});
}

Routine Level0::StartGame() {
    LoadingPage->SetLoadingProgress(0, 0.4f, 0.8f, "PrepareAssets");
    co_await AppUpdateMgr->SyncAssetManifest();
    co_await WaitForNetwork();
    co_await UntilNoDialog();
    LoadingPage->SetLoadingProgress(-1, 0.7f, 0.3f, "UpdateAssets");
    co_await AppUpdateMgr->CheckAppState();
    co_await AppUpdateMgr->CheckVersionAndAssetUpdate();
    FinishStart();
    co_await UntilNoDialog();
    TempData::Inst()->Put("LoadingTip", LoadingPage->LoadingTip.Value);
    TempData::Inst()->Put("LoadingProgress", LoadingPage->LoadingProgress.Value);
    Scenes::Load("Level1");
}

void Level0::FinishStart() {
    if (_lastStartFailed) Startup::ReadAssets();
    Contain([] { Files::Delete(StartMark()); });
}

Routine Level0::WaitForNetwork() {
    if (System::IsOwnAddress(ServerConfig::Url())) System::SetOnline(true);
    if (Common::Utility::InternetReachabe()) co_return;
    LoadingPage->StopLoadProgress();
    while (!Common::Utility::InternetReachabe()) {
        if (!PageMgr::IsPageActice("ConfirmPage")) ShowNoNetwork();
        co_await NextFrame();
    }
    PageMgr::Hide("ConfirmPage");
}

void Level0::ShowNoNetwork() {
    Log::Warning("internet NotReachable");
    UGUIDialogPage::Show("ConnectFailed", "NotReachable", nullptr, {"Ok"});
}

/// The assets are incomplete, so the dialog is loaded from the installation.
void Level0::OnSyncAssetFailed() {
    LoadingPage->StopLoadProgress();
    GameFramework::ABManager::LoadInstalled({"ui/sprites", "ui/kit", "ui/prefabs"});
    UGUIDialogPage::Show("Error", "SyncFailedMsg", nullptr, {"Ok", {this, &Level0::Quit}}, WithoutClose());
}

void Level0::OnAppUnavailable(Text reason) {
    LoadingPage->StopLoadProgress();
    StartRoutine(Insist("Info", reason, {"Ok"}));
}

void Level0::OnAppVersionUpdate(Text address, bool isMandatory) {
    LoadingPage->StopLoadProgress();
    _storeAddress = address;
    const DialogButton open = {"Ok", {this, &Level0::OpenStore}};
    StartRoutine(isMandatory ? Insist("VersionUpgradeTitle", "VersionUpgradeMsg", open) : OfferVersion(open));
}

/// Shows the dialog again when the player comes back from the store, until he stays with his version.
Routine Level0::OfferVersion(DialogButton open) {
    while (AppUpdateMgr->DecidToDownloadVersionUpdate) {
        UGUIDialogPage::Show("VersionUpgradeTitle", "VersionUpgradeMsg", nullptr,
                             {"Cancel", {this, &Level0::StayWithVersion}}, open, WithoutClose());
        co_await NextFrame();
        co_await UntilNoDialog();
    }
}

void Level0::StayWithVersion() {
    AppUpdateMgr->DecidToDownloadVersionUpdate = false;
    LoadingPage->ResumeLoadProgress();
}

/// Shows a dialog that is there again after each answer: the start does not go on.
Routine Level0::Insist(Text title, Text message, DialogButton button) {
    while (true) {
        co_await UntilNoDialog();
        UGUIDialogPage::Show(title, message, nullptr, button, WithoutClose());
        co_await NextFrame();
    }
}

void Level0::OnAssetUpdate(Text size) {
    LoadingPage->StopLoadProgress();
    UGUIDialogPage::Show("AssetUpdateTitle", LanguageManager::GetValue("AssetUpdateMsg", size), nullptr,
                         {"Quit", {this, &Level0::Quit}}, {"Update", {this, &Level0::TakeAssets}},
                         WithoutClose());
}

void Level0::OnDownloadProgress(float progress, Text received, Text total, Text speed) {
    LoadingPage->SetDownloadProgress(progress,
                                     LanguageManager::GetValue("DownloadAssets", received, total, speed));
}

void Level0::OnDownloadCompleted() { LoadingPage->SetLoadingProgress(0, 0.7f, 0.05f, "AnalyzeAssets"); }

void Level0::OnProcessAssetCompleted() {
    PageMgr::Unload();
    LuaEnvManager::Inst()->Unload();
}

void Level0::OnAllBundleLoaded() {
    AppUpdateMgr->SettingsLoader = {&Loader::ScriptableConfigLoader<GameFramework::AppUpdateSettings>};
    Startup::ReadAssets(!_lastStartFailed);
}
