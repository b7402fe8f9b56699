#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/maths/Vector3.h"

/// Where a player enters the battle: at its height, so far around the point.
struct PlayerBirthPoint {
    engine::Vector3 point;
    int minR = 0;
    int maxR = 0;
    engine::Vector3 angle;  // in degrees

    engine::Vector3 GetRandomPoint() const;
};

/// How far the computer's units enter from the points of the battlefield.
struct AIBirthPoint {
    float minDis = 0;  // of the point from the player
    int minR = 0;
    int maxR = 0;
    bool useSec = false;   // every third one of a wave comes from the second closest point
    bool randomY = false;  // also above and below it
};

/// BirthPointData.asset.
class BirthPointData : public engine::Asset {
public:
    std::vector<engine::Vector3> Points;                        // the first one is the default
    engine::OrderedMap<engine::Text, PlayerBirthPoint> Player;  // by "pvp_" or "com_" and the terrain
    engine::OrderedMap<engine::Text, AIBirthPoint> AI;          // by the kind of battle
};
