#pragma once

#include "engine/system/System.h"
#include "game/boot/LoadingLevel.h"
#include "game/boot/update/AppUpdateMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

/// The first scene: brings the game and its assets up to date, then goes to the login.
class Level0 : public LoadingLevel {
public:
    engine::Ref<GameFramework::AppUpdateMgr> AppUpdateMgr;

    void OnCreated() override;
    void Start() override { StartRoutine(StartGame()); }

private:
    engine::Routine StartGame();
    engine::Routine WaitForNetwork();
    void ShowNoNetwork();
    void FinishStart();
    engine::Routine Insist(engine::Text title, engine::Text message, DialogButton button);
    engine::Routine OfferVersion(DialogButton open);

    // These handle the events of AppUpdateMgr.
    void OnSyncAssetFailed();
    void OnAppUnavailable(engine::Text reason);
    void OnAppVersionUpdate(engine::Text address, bool isMandatory);
    void OnAssetUpdate(engine::Text size);
    void OnDownloadProgress(float progress, engine::Text received, engine::Text total, engine::Text speed);
    void OnDownloadCompleted();
    void OnProcessAssetCompleted();
    void OnAllBundleLoaded();

    // These handle the player's answers.
    void OpenStore() { engine::System::OpenAddress(_storeAddress); }
    void StayWithVersion();
    void TakeAssets() { AppUpdateMgr->DecidToDownloadAssetUpdate = true; }
    void Quit() { engine::System::Quit(); }

    engine::Text _storeAddress;
    bool _lastStartFailed = false;
};
