#pragma once

#include "engine/core/Shared.h"
#include "game/common/Cost.h"
#include "game/config/GameMode.h"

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

    virtual engine::Text ToString() const;
};

/// An enemy base, and the mission that attacks it.
class MapBuilding_Common : public MapBuilding {
public:
    ::GameMode GameMode = {};
    int matchLevel = 0;

    engine::Text ToString() const override;
};

/// A boss's base. Once he is beaten it produces something for the player.
class MapBuilding_Boss : public MapBuilding_Common {
public:
    static constexpr int BOSS_STATE_ACTIVE = 1;
    static constexpr int BOSS_STATE_CAPTURE = 2;
    /// So many levels have a boss of their own. Those above bring them back.
    static constexpr int FirstRound = 30;

    int state = BOSS_STATE_ACTIVE;
    /// The resource that the base produces now. It changes with each collection.
    CostType resourceType = CostType::none;
    /// The server's time, in seconds, from which on the base has produced.
    double lastCollectTime = 0;

    bool IsCaptured() const { return state == BOSS_STATE_CAPTURE; }
    void SetIsCaptured(bool isCaptured) { state = isCaptured ? BOSS_STATE_CAPTURE : BOSS_STATE_ACTIVE; }
    /// Whether it is an ordinary boss. Special ones have looks of their own.
    bool IsCommonBoss() const { return !posId.Str().starts_with("bx"); }
};
