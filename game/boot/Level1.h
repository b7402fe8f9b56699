#pragma once

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/IRoomListener.h"
#include "game/boot/LoadingLevel.h"

/// Logs the player in. Then it leads to the hangar, into his first flight, or back into a battle that he has
/// left before its end.
class Level1 : public LoadingLevel {
public:
    /// A new installation logs in with its device's id until the player has an account.
    void OnCreated() override;
    void Start() override { StartRoutine(LogIn()); }

private:
    engine::Routine LogIn();
    engine::Routine MeetHost();
    engine::Routine GetUserProfile();
    engine::Routine RejoinBattle(Photon::GameRoomMgr::LastRoom last);
    void OnRoomRefused(const Photon::RoomError& error) { _isRoomGone |= error.IsForGood(); }
    void Next();

    void UserProfileUpdate();
    /// Stops the loading bar. The dialog that follows says what the player can do.
    void OccurError() { LoadingPage->StopLoadProgress(); }

    bool _loginSuccess = false;
    bool _isRoomGone = false;
};
