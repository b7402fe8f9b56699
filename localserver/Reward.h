#pragma once

#include "localserver/Player.h"

/// What a player gets, as the game reads and shows it: {"JB": 100, "LT": {"C01": 3}}. ProfileUtils knows the
/// codes.
class Reward {
public:
    /// What has no name of its own, such as gold.
    void Add(std::string_view code, int amount);
    void Add(std::string_view code, std::string_view name, int amount);
    void AddPlane(std::string_view planeCode) { _content.Set("FJ", planeCode); }

    const engine::Json& Content() const { return _content; }
    /// Blueprints of which he has enough become gold, and a plane that he owns becomes diamonds.
    void GiveTo(Player& player) const;

private:
    engine::Json _content = engine::Json::Object();
};
