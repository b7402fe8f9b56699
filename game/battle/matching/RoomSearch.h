#pragma once

#include "game/battle/net/GameSetupParam.h"
#include "game/common/Threshold.h"

/// Which opponents suit a player. All values are 0 in rooms that nobody searches for.
struct MatchParam {
    int CurArea = 0;
    float CurrentFactor = 0;
    Threshold MatchFactorThreshold;
    float CurrentAgility = 0;
    Threshold AgilityThreshold;

    /// The values for a player who wants to fight in this way.
    static MatchParam Of(const GameSetupParam& gsParam);
};

/// How a player searches for a room: the conditions for the server's lobby, each set less strict than the one
/// before.
class RoomSearch {
public:
    // Up to Medal1 medals he fights against planes of the same category, up to Medal2 also against similar
    // ones, and with more against all.
    static constexpr int Medal1 = 800;
    static constexpr int Medal2 = 1500;

    static std::vector<engine::Text> Filters(const GameSetupParam& gsParam, const MatchParam& match);
};
