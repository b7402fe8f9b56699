#pragma once

#include <vector>

#include "engine/assets/Asset.h"

/// What the computer's pilots of one grade can do.
struct AIActionPara {
    int aiID = 0;       // the grade
    int actionLev = 1;  // the level of the pilot's manoeuvres between two attacks
    float searchDuration = 3;
    std::vector<float> searchInterval = {30};  // seconds between two attacks; each pilot has one of these
    float fireProb = 0;                        // probability that the pilot uses a chance for a missile
    float reactDelay = 1;
    float enterSpecialProb = 0;  // probability that the pilot evades a missile
    float doubleMissileProb = 0;
    bool dynamicAgility = false;  // whether the pilot turns faster while he aims
};

/// What the computer's pilots can do, by grade: AIActionData.asset.
class AIActionData : public engine::Asset {
public:
    std::vector<AIActionPara> Paras;
};
