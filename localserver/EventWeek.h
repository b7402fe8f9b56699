#pragma once

#include "localserver/Player.h"

/// The week of the battle events: all who play in it meet the same conditions.
class EventWeek {
public:
    /// Writes it down for the player when his week has changed.
    static void Renew(Player& player);
};
