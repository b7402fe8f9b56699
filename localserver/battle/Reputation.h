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
    /// Whether it costs nothing that a battle was called off since his connection was lost. Three times in a
    /// row, then once an hour: otherwise he could end his game whenever he dislikes whom he meets.
    bool Forgives(double seconds);
    bool CanBattle() const { return _profile.CanBattle(); }

private:
    Player& _player;
    ReputationProfile _profile;
};
