#pragma once

#include "game/battle/net/PlayerGameData.h"
#include "game/battle/net/RoomPlayer.h"
#include "game/config/ActMode.h"
#include "localserver/rooms/BattlePlane.h"
#include "localserver/rooms/BattleUnit.h"

/// Who fights in a battle: somebody with a device in the room, or a virtual player, whose plane the master's
/// device flies.
class Fighter : public engine::Shared {
public:
    int ActorNr() const { return Data->ActorNr; }
    ::Camp Camp() const { return Data->Camp; }
    bool IsVirtual() const { return Grade > 0; }
    /// He can still do something.
    bool IsFighting() const { return !HasGone && Unit && !Unit->IsOut(); }

    /// Takes what the server knows of him, and the plane that he has chosen.
    void Read(const Player& record, const Photon::RoomPlayer& player);
    /// For a new battle.
    void Prepare(int lives, const Coord& place);
    /// He can't come back.
    void Desert();

    /// What the others see of him.
    const engine::Ref<PlayerGameData> Data = engine::Make<PlayerGameData>();
    /// By which records know him; less than 0 for a virtual one.
    int Id = 0;
    /// Of a virtual player's pilot.
    int Grade = 0;
    BattlePlane Plane;
    ::ActMode ActMode = ::ActMode::None;
    int MissionId = 0;
    /// Against others, until now.
    int FormerBattles = 0;

    /// None before the first battle.
    engine::Ref<BattleUnit> Unit;
    /// His device shows the battlefield.
    bool IsReady = false;
    /// His device is in the room.
    bool IsHere = true;
    bool HasGone = false;
    /// He has gone while he could still fight.
    bool HasDeserted = false;
    // How long he was not here, in seconds: in all, and now.
    float AwayTime = 0;
    float AwayNow = 0;
};
