#pragma once

#include "localserver/Player.h"

/// The player's medals of battles against others, season by season. Times are in seconds.
class Seasons {
public:
    explicit Seasons(Player& player) : _player(player) {}

    /// What a battle has brought, or cost when it is less than 0.
    void AddMedals(int change, double seconds);
    /// Begins his next season when the last one is over. He keeps his medals, up to a limit.
    void Renew(double seconds);
    /// An error when the last season has left none.
    void ReceiveChest();

private:
    Player& _player;
};
