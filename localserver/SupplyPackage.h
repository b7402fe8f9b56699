#pragma once

#include "localserver/Player.h"

/// The supplies for battles against others: so many battles fill a package, and the next one begins some time
/// after he has received it. Times are in seconds.
class SupplyPackage {
public:
    explicit SupplyPackage(Player& player) : _player(player) {}

    /// He has fought one.
    void CountBattle(double seconds);
    /// Answers how many points it brings. An error when it is not full.
    int Receive(double seconds);

private:
    Player& _player;
};
