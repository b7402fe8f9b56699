#pragma once

#include "localserver/player/Player.h"

/// The week for whose days the player gets rewards.
class SignInWeek {
public:
    /// Begins a new one, with the next list of rewards, when his week has changed by this time in
    /// milliseconds.
    static void Renew(Player& player, double time);
};
