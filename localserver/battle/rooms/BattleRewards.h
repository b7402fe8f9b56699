#pragma once

#include "game/battle/missions/BattleResult.h"
#include "game/battle/missions/ClosingStatus.h"
#include "localserver/player/Players.h"

/// Gives the players of a room the rewards and costs of their battle. The devices reckon the same from the
/// same status.
class BattleRewards {
public:
    /// The folder has the players' records.
    explicit BattleRewards(std::string playersFolder) : _players(std::move(playersFolder)) {}

    /// What each player reads who does not hear the result, by his id.
    using News = std::map<int, AwayNews::Item>;
    /// Gives the rewards to all real players of the battle. An error costs only the player whom it concerns.
    News Give(const ClosingStatus& battle);

private:
    BattleResult GiveTo(Player& player, const ClosingStatus& battle);
    void Count(Player& player, const BattleStatus& status, const BattleResult& result);
    void CountForTeam(Player& player, const ClosingStatus& battle, int kills, double seconds);

    Players _players;
};
