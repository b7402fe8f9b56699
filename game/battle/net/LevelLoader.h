#pragma once

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"

/// Knows whether the battlefield has loaded: the room says so, if there is one.
class LevelLoader : public MonoSingleton<LevelLoader> {
public:
    bool FinishLoadBattlefield() const {
        return Photon::RoomClient::Inst()->IsInRoom() ? Photon::GameRoomMgr::Inst()->FinishLoadBattlefield
                                                      : _finishLoadBattlefield;
    }
    void SetFinishLoadBattlefield(bool isFinished) { _finishLoadBattlefield = isFinished; }  // for scripts

protected:
    void Construct() override {}

private:
    bool _finishLoadBattlefield = false;
};
