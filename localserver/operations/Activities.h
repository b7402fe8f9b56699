#pragma once

#include "game/battle/missions/BattleResult.h"
#include "game/operations/ActivityTarget.h"
#include "localserver/player/Player.h"

/// Counts what a player does, for those activities that ask for it now.
class Activities {
public:
    using Deeds = std::vector<std::pair<ActivityTarget, int>>;

    /// He has done this at that time, in seconds. It may be known only later.
    static void Count(Player& player, const Deeds& deeds, double time);

    // What these count for.
    static Deeds OfBattle(const BattleStatus& battle, const BattleResult& result);
    static Deeds OfPrice(const Cost& paid);
};
