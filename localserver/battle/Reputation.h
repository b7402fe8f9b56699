#pragma once

#include "game/player/ReputationProfile.h"
#include "localserver/player/Player.h"

/// A player's reputation. Times are in seconds.
class Reputation {
public:
    explicit Reputation(Player& player) : _player(player), _profile(player.Get<ReputationProfile>()) {}

    /// Adds points; below 0 when the player has left others alone in a battle.
    void Change(int points, double seconds);
    /// Adds the points that have come back since the last call.
    void Restore(double seconds);
    bool CanBattle() const { return _profile.CanBattle(); }

private:
    Player& _player;
    ReputationProfile _profile;
};
