#pragma once

#include "localserver/player/Player.h"

/// The week of the battle events, in which all players have the same conditions.
class EventWeek {
public:
    /// Stores the week in the player's record when his week has changed.
    static void Renew(Player& player);
};
