#pragma once

#include "game/battle/net/GameRoomMgr.h"
#include "game/boot/LoadingLevel.h"

/// Logs the player in, and goes on to the hangar when the server has said who he is; or back into a battle
/// that he has left without its end.
class Level1 : public LoadingLevel {
public:
    /// A new installation is known by its device until the player has an account of his own.
    void OnCreated() override;
    void Start() override { StartRoutine(LogIn()); }
    void OnDestroyed() override;

private:
    engine::Routine LogIn();
    engine::Routine GetUserProfile();
    engine::Routine RejoinBattle(Photon::GameRoomMgr::LastRoom last);
    void Next();

    void UserProfileUpdate();
    /// The dialog that follows offers the way on.
    void OccurError() { LoadingPage->StopLoadProgress(); }

    bool _loginSuccess = false;
};
