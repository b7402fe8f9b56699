#pragma once

#include "game/player/ReputationProfile.h"
#include "localserver/Player.h"

/// How well others think of a player. Times are in seconds.
class Reputation {
public:
    explicit Reputation(Player& player) : _player(player), _profile(player.Get<ReputationProfile>()) {}

    /// Less for one who leaves others alone in a battle.
    void Change(int points, double seconds);
    /// Gives back what has come back since the last time.
    void Restore(double seconds);

private:
    Player& _player;
    ReputationProfile _profile;
};
