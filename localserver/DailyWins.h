#pragma once

#include "localserver/Player.h"

/// How often the player has won against others today: only so many victories bring gold.
class DailyWins {
public:
    explicit DailyWins(Player& player) : _player(player) {}

    /// A new day begins with none.
    void Renew();
    void Count();

private:
    engine::Text Today() const;

    Player& _player;
};
