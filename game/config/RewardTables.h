#pragma once

#include <vector>

#include "engine/core/Text.h"

// Tables of rewards that are given regularly. They are still empty.

class SignInCfgData {
public:
    /// The reward of each day of the week.
    std::vector<engine::Text> GetWeeklyRewardScheme(int scheme) const { return {}; }
};

class RegisterRewardCfgData {
public:
    engine::Text GetRewardStr(int dayIdx) const { return ""; }
};
