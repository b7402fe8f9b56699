#pragma once

#include "localserver/Players.h"

/// Gives the players of a room the rewards and costs of their battle. The devices reckon the same from the
/// same status.
class BattleRewards {
public:
    /// The folder has the players' records.
    explicit BattleRewards(std::string playersFolder) : _players(std::move(playersFolder)) {}

    /// Gives the rewards to all real players in the closing battle status.
    void Give(const engine::Json& closingStatus);

private:
    void GiveTo(Player& player, const engine::Json& closingStatus);
    void Count(Player& player, const engine::Json& status, const engine::Json& result);

    Players _players;
};
