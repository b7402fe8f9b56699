#pragma once

#include "game/battle/net/PlayerGameData.h"
#include "game/battle/net/RoomPlayer.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "localserver/battle/rooms/BattlePlane.h"
#include "localserver/battle/rooms/BattleUnit.h"
#include "localserver/social/Team.h"

/// A player in a battle: somebody with a device in the room, or a virtual player, whose plane the master's
/// device flies.
class Fighter : public engine::Shared {
public:
    int ActorNr() const { return Data->ActorNr; }
    ::Camp Camp() const { return Data->Camp; }
    bool IsVirtual() const { return Grade > 0; }
    /// Whether he still has a life and has not left.
    bool IsFighting() const { return !HasGone && Unit && !Unit->IsOut(); }

    /// Reads the server's record of him before a battle, and the plane that he has chosen. `cup` is the one
    /// for which the room was opened. It is an error when he or his plane may not fight there.
    void Read(Player& record, const Photon::RoomPlayer& player, GameMode mode, ::ActMode cup);
    /// The team that others see beside his name; none when he is in none.
    void ShowTeam(const Team* team);
    /// Creates his plane for a new battle.
    void Prepare(int lives, const Coord& place);
    /// Gives up his plane, since he can't come back.
    void Desert();

    /// What other players see of him.
    const engine::Ref<PlayerGameData> Data = engine::Make<PlayerGameData>();
    /// The id in his record; below 0 for a virtual player.
    int Id = 0;
    /// The pilot's grade of a virtual player.
    int Grade = 0;
    BattlePlane Plane;
    /// The cup for which he fights.
    ::ActMode ActMode = ::ActMode::None;
    /// How many battles he has won in his run of a challenge or cup; against an officer, the stage.
    int MissionId = 0;
    /// How often he has fought against others before.
    int FormerBattles = 0;

    /// His plane; none until the battle has loaded.
    engine::Ref<BattleUnit> Unit;
    /// Whether his device has loaded the battlefield.
    bool IsReady = false;
    /// Whether his device is in the room.
    bool IsHere = true;
    /// Whether he left last before the battle began, and his device fell silent: he may not have wanted to.
    bool HasVanished = false;
    bool HasGone = false;
    /// Whether he has left while he could still fight.
    bool HasDeserted = false;
    /// Whether he would meet those again with whom he has fought last.
    bool AwaitsOthers = false;
    /// Whether he has heard the last result, or will read it.
    bool KnowsResult = false;
    /// Whether he could still have fought when he left last.
    bool IsMissed = false;
    // How many seconds he was away: in all, while he was missed, and since he left last.
    float AwayTime = 0;
    float AwayNow = 0;
};
