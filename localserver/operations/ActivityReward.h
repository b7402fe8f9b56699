#pragma once

#include "localserver/Requests.h"
#include "localserver/player/Reward.h"

/// What the tables of activities promise, such as "R-JB:500,LT-LV-B:3". RewardStyles shows these texts before
/// the player gets it. What a text leaves open is drawn so that it helps him.
class ActivityReward {
public:
    /// Gives it to the player of the request, and lets the game show it. By the tag "earned" it does so on
    /// whatever page he is.
    static void Give(Requests& request, const engine::Text& promised, std::string_view tag = "");

private:
    explicit ActivityReward(Player& player) : _player(player) {}

    /// Adds one such as "LT-LV-B:3".
    void Add(const engine::Text& promised);
    void AddResource(const engine::Text& name, int amount);

    Player& _player;
    Reward _reward;
};
