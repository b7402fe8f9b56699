#pragma once

#include "game/battle/missions/BattleResult.h"
#include "game/battle/missions/ClosingStatus.h"
#include "localserver/Players.h"

/// What a battle in a room brings and costs its players. The devices reckon the same from the same status.
class BattleRewards {
public:
    /// The players' records are kept in the folder.
    explicit BattleRewards(std::string playersFolder) : _players(std::move(playersFolder)) {}

    /// To all real players.
    void Give(const ClosingStatus& battle);

private:
    void GiveTo(Player& player, const ClosingStatus& battle);
    void Count(Player& player, const BattleStatus& status, const BattleResult& result);

    Players _players;
};
