#pragma once

#include "localserver/Player.h"

/// The small packages on a player's world map. Some appear after his battles, where nothing else stands.
class BonusPackages {
public:
    explicit BonusPackages(Player& player) : _player(player) {}

    /// A new day has begun for him: as many as ever can appear again.
    void Renew();
    void Place();
    /// He has found it.
    void Take(const engine::Text& posId);

private:
    std::vector<engine::Text> FreePositions() const;

    Player& _player;
};
