#pragma once

#include "localserver/player/Players.h"

/// The player's achievements, and the diamonds for them.
class Achievements {
public:
    Achievements(Players& players, Player& player) : _players(players), _player(player) {}

    /// Notes what the player has reached by now.
    void Renew();
    /// Gives the reward of an achievement that he has reached. Refuses what he has already.
    void Receive(int id);

private:
    Players& _players;
    Player& _player;
};
