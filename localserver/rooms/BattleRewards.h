#pragma once

#include "localserver/Players.h"

/// What a battle in a room brings and costs its players. The devices reckon the same from the same status.
class BattleRewards {
public:
    /// The players' records are kept in the folder.
    explicit BattleRewards(std::string playersFolder) : _players(std::move(playersFolder)) {}

    /// To all real players of the closing battle status.
    void Give(const engine::Json& closingStatus);

private:
    void GiveTo(Player& player, const engine::Json& closingStatus);
    void Count(Player& player, const engine::Json& status, const engine::Json& result);

    Players _players;
};
