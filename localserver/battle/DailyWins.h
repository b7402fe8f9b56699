#pragma once

#include "localserver/player/Player.h"

/// Counts the player's victories against others today, since gold is paid only for some.
class DailyWins {
public:
    explicit DailyWins(Player& player) : _player(player) {}

    /// Begins again with 0 on a new day.
    void Renew();
    void Count();
    int Won() const;

private:
    engine::Text Today() const;

    Player& _player;
};
