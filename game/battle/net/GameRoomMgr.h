#pragma once

#include "engine/core/Text.h"
#include "game/battle/missions/GameMode.h"
#include "game/battle/missions/TerrainName.h"
#include "game/common/MonoSingleton.h"

namespace Photon {

/// The battle's room: who fights, how, and where. Nobody opens one yet.
class GameRoomMgr : public MonoSingleton<GameRoomMgr> {
public:
    ::GameMode GameMode = ::GameMode::Null;
    /// Its scene has this name.
    ::TerrainName TerrainName = ::TerrainName::HL;
    /// The loading scene has shown all that it has to show.
    bool LoadingScnenDisplyEnd = false;
    bool FinishLoadBattlefield = false;

    bool IsInRoom() const { return GameMode != ::GameMode::Null; }
    /// Leaves the room.
    void Reset();

protected:
    void Construct() override {}
    void Release() override {}
};

}  // namespace Photon
