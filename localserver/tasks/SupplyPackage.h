#pragma once

#include "localserver/player/Player.h"

/// The player's supply package: a number of battles against others fills it, and the next one begins some
/// time after he has received it. Times are in seconds.
class SupplyPackage {
public:
    explicit SupplyPackage(Player& player) : _player(player) {}

    /// Counts a battle against others.
    void CountBattle(double seconds);
    /// Gives the player the package. Returns the points for it. It is an error when it is not full.
    int Receive(double seconds);

private:
    Player& _player;
};
