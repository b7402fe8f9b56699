#pragma once

#include "localserver/player/Player.h"

/// The avatars of a player.
class Avatars {
public:
    explicit Avatars(Player& player) : _player(player) {}

    /// False for one that doesn't exist.
    bool Has(const engine::Text& id) const;
    void Add(const engine::Text& id);
    /// Any of those that he could buy without being a VIP. Absent when he has them all.
    engine::Text DrawNew() const;
    /// Gives a player who wears none one of the free ones.
    void Dress();

private:
    Player& _player;
};
