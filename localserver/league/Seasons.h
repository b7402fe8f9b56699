#pragma once

#include "localserver/player/Player.h"

/// The player's medals of battles against others, season by season. Times are in seconds.
class Seasons {
public:
    explicit Seasons(Player& player) : _player(player) {}

    /// Adds the medals of a battle; below 0 they are lost.
    void AddMedals(int change, double seconds);
    /// Begins the player's next season when the last one is over. He keeps his medals up to a limit.
    void Renew(double seconds);
    /// Gives the player the chest of the last season; an error when there is none.
    void ReceiveChest();

private:
    Player& _player;
};
