#pragma once

#include "localserver/player/Player.h"

/// The rewards for a player, in the form that the game reads and shows: {"JB": 100, "LT": {"C01": 3}}.
/// ProfileUtils knows the codes.
class Reward {
public:
    /// What a gift or task such as "T1:11" promises him: as much in gold, when he has no use for chips.
    static engine::Text Useful(const Player& player, const engine::Text& promised);

    /// Adds a reward that has no name of its own, such as gold.
    void Add(std::string_view code, int amount);
    void Add(std::string_view code, std::string_view name, int amount);
    void AddPlane(std::string_view planeCode) { _content.Set("FJ", planeCode); }
    /// An avatar that the player already has becomes its price.
    void AddAvatar(Player& player, const engine::Text& id);

    const engine::Json& Content() const { return _content; }
    /// Gives the rewards to the player. Blueprints that he can't keep become gold, and a plane that he owns
    /// becomes diamonds.
    void GiveTo(Player& player) const;

private:
    engine::Json _content = engine::Json::Object();
};
