#pragma once

#include "game/equipment/PremiumSnapshot.h"
#include "localserver/player/Player.h"

/// The boosts that a player has bought, by their ids. Times are in seconds.
class Boosts {
public:
    static PremiumSnapshot ActiveAt(const Player& player, double now);
    /// Adds seconds to a boost, which begins now when it is not active.
    static void Prolong(Player& player, int id, double seconds, double now);
    static void Correct(Player& player, const ClockChange& clock);
};
