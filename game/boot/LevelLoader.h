#pragma once

#include "game/battle/net/GameRoomMgr.h"

/// Knows whether the battlefield is there: the room says so, if there is one.
class LevelLoader : public MonoSingleton<LevelLoader> {
public:
    bool FinishLoadBattlefield() const {
        const auto* room = Photon::GameRoomMgr::Inst();
        return room->IsInRoom() ? room->FinishLoadBattlefield : _finishLoadBattlefield;
    }
    void SetFinishLoadBattlefield(bool isFinished) { _finishLoadBattlefield = isFinished; }

protected:
    void Construct() override {}
    void Release() override {}

private:
    bool _finishLoadBattlefield = false;
};
