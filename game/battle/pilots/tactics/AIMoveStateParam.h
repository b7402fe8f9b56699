#pragma once

#include <algorithm>
#include <vector>

#include "engine/maths/Vector3.h"
#include "game/battle/pilots/AIMoveStateType.h"

/// A manoeuvre in relation to the target: when it suits, and how it is flown. A row of aiMoveStateParam.json.
struct AIMoveStateParam {
    enum class Distance { Near = 1, Mid, Far };
    enum class Trend { Nearer = -1, Neither, Farther };

    AIMoveStateType msType = AIMoveStateType::unknown;

    // When it suits. The areas lie around the target, see AIMoveStateBeta::DetectTargetArea; none are all.
    float minHeight = 0;
    float maxHeight = 0;
    float minDis = 0;
    float maxDis = 0;
    std::vector<int> area;

    float speedScale = 1;         // of the normal speed, for those who hurry
    float agilityScale = 1;       // of the turn rate, for pilots with dynamic agility
    std::vector<float> sustains;  // seconds; one of them is drawn each time
    Distance disFlag = Distance::Far;
    Trend trend = Trend::Neither;

    // The heading: angles beside that of the target, or beside the way from it to the plane.
    bool rotFlag = false;  // the latter
    bool relFlag = false;  // behind the target it is another one
    engine::Vector3 rotAtFwd;
    engine::Vector3 rotAtBak;

    // Its mirror image. Pilots like to stay on the side of the target where they are.
    AIMoveStateType symStateType = AIMoveStateType::unknown;
    bool keepTrend = false;  // whether that counts here
    int dirFlag = 0;         // the side on which it does: 1 left, 2 right

    bool IsInValidHeight(float y) const { return minHeight <= y && y <= maxHeight; }
    bool IsInValidDis(float sqrDis) const {
        return minDis * std::abs(minDis) <= sqrDis && sqrDis <= maxDis * std::abs(maxDis);
    }
    /// Without a target the area is 0, and all suit.
    bool IsInValidArea(int where) const {
        return where == 0 || area.empty() || std::ranges::find(area, where) != area.end();
    }
};
