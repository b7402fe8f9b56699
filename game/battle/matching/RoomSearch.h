#pragma once

#include "game/battle/net/GameSetupParam.h"
#include "game/common/Threshold.h"

/// Which opponents suit a player. All is 0 in rooms that nobody searches for.
struct MatchParam {
    int CurArea = 0;
    float CurrentFactor = 0;
    Threshold MatchFactorThreshold;
    float CurrentAgility = 0;
    Threshold AgilityThreshold;

    /// Of a player who wants to fight so.
    static MatchParam Of(const GameSetupParam& gsParam);
};

/// How a player searches for a room: texts for the server's lobby, each one less particular than the last.
class RoomSearch {
public:
    // Up to so many medals he fights those with the same category of plane; then also those near to it, and
    // then all.
    static constexpr int Medal1 = 800;
    static constexpr int Medal2 = 1500;

    static std::vector<engine::Text> Filters(const GameSetupParam& gsParam, const MatchParam& match);
};
