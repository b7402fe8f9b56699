#pragma once

#include "engine/core/Shared.h"
#include "game/common/Cost.h"
#include "game/config/GameMode.h"

class RecordFields;

enum class MapBuildingType {
    Empty = 0,
    Normal = 2,
    Boss = 3,
    DrGhost = 53,
    ColSato = 54,
    LtGenVictor = 55,
    CommonPayActivity = 56,
    LimitedTimeActivity = 57
};

/// What stands at a position of the world map. Record, scene and pages share it.
class MapBuilding : public engine::Shared {
public:
    MapBuildingType buildingType = MapBuildingType::Empty;
    engine::Text posId;

    /// Whether it is a base that the player can attack.
    virtual bool IsEnemy() const { return false; }
    virtual engine::Text ToString() const;
};

/// An enemy base, and the mission that attacks it.
class MapBuilding_Common : public MapBuilding {
public:
    ::GameMode GameMode = {};
    int matchLevel = 0;

    /// {"code": "1_4"}. A mission that can't be read is logged.
    virtual void Fields(RecordFields& record);
    bool IsEnemy() const override { return true; }
    engine::Text ToString() const override;
};

/// A boss's base. Once he is beaten it produces something for the player.
class MapBuilding_Boss : public MapBuilding_Common {
public:
    static constexpr int BOSS_STATE_ACTIVE = 1;
    static constexpr int BOSS_STATE_CAPTURE = 2;
    /// So many levels have a boss of their own. Those above bring them back.
    static constexpr int FirstRound = 30;

    // Times are in seconds, on the server's clock.

    int state = BOSS_STATE_ACTIVE;
    double updateStateTime = 0;
    /// The resource that the base produces now. It changes with each collection.
    CostType resourceType = CostType::none;
    /// From then on the base has produced.
    double lastCollectTime = 0;

    /// {"code": "9_12", "state": 2, "t1": 1577836800, "res": "gold", "t2": 1577836800}
    void Fields(RecordFields& record) override;

    bool IsEnemy() const override { return !IsCaptured(); }
    bool IsCaptured() const { return state == BOSS_STATE_CAPTURE; }
    /// The base is the player's now, and begins to produce.
    void Capture(CostType resource, double now);
    /// Empties the base, which goes on with the next resource. Returns what the player gets.
    Cost Collect(CostType next, double now);
    /// Whether it is an ordinary boss. Special ones have looks of their own.
    bool IsCommonBoss() const { return !posId.Str().starts_with("bx"); }
};
