#pragma once

#include <algorithm>
#include <vector>

#include "engine/maths/Vector3.h"
#include "game/battle/pilots/AIMoveStateType.h"

/// A manoeuvre in relation to the target: when it suits, and how it is flown. This is a row of
/// aiMoveStateParam.json.
struct AIMoveStateParam {
    enum class Distance { Near = 1, Mid, Far };
    enum class Trend { Nearer = -1, Neither, Farther };

    AIMoveStateType msType = AIMoveStateType::unknown;

    // When the manoeuvre suits. The areas lie around the target, see AIMoveStateBeta::DetectTargetArea; an
    // empty list means all.
    float minHeight = 0;
    float maxHeight = 0;
    float minDis = 0;
    float maxDis = 0;
    std::vector<int> area;

    float speedScale = 1;         // factor of the normal speed, for pilots who fly faster
    float agilityScale = 1;       // factor of the turn rate, for pilots with dynamic agility
    std::vector<float> sustains;  // seconds; one of them is drawn each time
    Distance disFlag = Distance::Far;
    Trend trend = Trend::Neither;

    // The heading: angles relative to that of the target, or to the way from the target to the plane.
    bool rotFlag = false;  // true for the second of these
    bool relFlag = false;  // whether rotAtBak replaces rotAtFwd behind the target
    engine::Vector3 rotAtFwd;
    engine::Vector3 rotAtBak;

    // The manoeuvre's mirror image. Pilots like to stay on the side of the target where they are.
    AIMoveStateType symStateType = AIMoveStateType::unknown;
    bool keepTrend = false;  // whether the side matters for this manoeuvre
    int dirFlag = 0;         // the side on which it is flown: 1 left, 2 right

    bool IsInValidHeight(float y) const { return minHeight <= y && y <= maxHeight; }
    bool IsInValidDis(float sqrDis) const {
        return minDis * std::abs(minDis) <= sqrDis && sqrDis <= maxDis * std::abs(maxDis);
    }
    /// Whether the manoeuvre suits the area. Without a target the area is 0, and all manoeuvres suit.
    bool IsInValidArea(int where) const {
        return where == 0 || area.empty() || std::ranges::find(area, where) != area.end();
    }
};
