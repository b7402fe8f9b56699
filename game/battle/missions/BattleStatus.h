#pragma once

#include <optional>
#include <vector>

#include "game/battle/missions/BattleEventsCode.h"
#include "game/battle/units/UnitKinds.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/common/RecordFields.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

/// An event on which a battle's result depends.
struct BattleEvent {
    BattleEventsCode Code{};

    // Only devices note these.
    int Seconds = 0;
    int Value = 0;  // a unit's grade, a wave or an outcome

    // Only rooms tell these.
    int ShooterId = 0;
    int Worth = 0;  // the medals of a player who was shot down, or a pilot's grade

    void Fields(RecordFields& event);
};

/// The battle status: how a battle went for one player. BattleResultCalcSimulator reckons his result from it.
/// It travels to the server as a dictionary.
struct BattleStatus {
    /// Devices draw one of so many seeds.
    static constexpr int Seeds = 1'000'000;

    ::GameMode GameMode = ::GameMode::Null;
    int MissionID = 0;
    int Seed = 0;
    engine::Text Plane;
    StringIntDictionary Weapons;  // the shots of each weapon
    std::vector<BattleEvent> Events;
    int CritHits = 0;
    int FightTime = 0;  // in seconds
    int Medals = 0;     // the player's, before the battle
    int Losses = 0;     // how often the player's plane was destroyed

    // Only battles on one device have these.

    ::TerrainName Terrain = ::TerrainName::HL;
    double ServerTimestamp = 0;
    double LocalStartTime = 0;
    engine::Text MapPosID;
    engine::Text NeedsBonusPackage;        // "1" or "0"
    std::optional<CostType> BaseResource;  // what a captured base will produce

    // Only battles in rooms have these.

    /// Whether the room had other real players. None for a battle on one device.
    std::optional<bool> HasOtherPlayers;
    ::ActMode ActMode = ::ActMode::None;
    bool IsFriendly = false;
    ::Camp Camp = ::Camp::Null;
    int BlueScore = 0;
    int RedScore = 0;
    float BlueMedals = 0;  // on average
    float RedMedals = 0;
    bool HasLostTeammate = false;
    int Outcome = 0;  // against an officer: 1, 0 or -1
    int Reputation = 0;

    bool IsBlue() const { return Camp == ::Camp::Blue; }
    /// Whether the battle was won on the player's device.
    bool IsWon() const;
    void Fields(RecordFields& status);
};
