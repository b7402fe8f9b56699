#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/maths/Vector3.h"

/// Where a player enters the battle: somewhere around the point, at its height.
struct PlayerBirthPoint {
    engine::Vector3 point;
    int minR = 0;
    int maxR = 0;
    engine::Vector3 angle;  // in degrees

    engine::Vector3 GetRandomPoint() const;
};

/// How far from a point of the battlefield the computer's units enter.
struct AIBirthPoint {
    float minDis = 0;  // how far the point is from the player at least
    int minR = 0;
    int maxR = 0;
    bool useSec = false;   // whether every third unit of a wave uses the second closest point
    bool randomY = false;  // whether units also enter above and below the point
};

/// Where units enter the battle: BirthPointData.asset.
class BirthPointData : public engine::Asset {
public:
    std::vector<engine::Vector3> Points;                        // the first one is the default
    engine::OrderedMap<engine::Text, PlayerBirthPoint> Player;  // keys are "pvp_" or "com_" and the terrain
    engine::OrderedMap<engine::Text, AIBirthPoint> AI;          // keys are the kinds of battle
};
