#pragma once

#include "game/battle/missions/BattleStatus.h"

/// What a battle has brought its player. BattleResultCalcSimulator hands it over as a dictionary, which has
/// only the values that such a battle can bring.
struct BattleResult {
    /// Currencies and resources.
    engine::OrderedMap<CostType, int> Earned;
    std::optional<int> VictoryGold;  // the part for the victory; -1 when none is paid today any more
    std::optional<int> VipGold;      // the part that only VIPs get
    std::optional<int> Exp;
    std::optional<int> LevelUps;
    std::optional<int> Medals;   // below 0 when they are lost
    std::optional<int> ChestId;  // -1 when all slots are taken
    std::optional<int> BossBoxLeague;

    std::optional<int> Outcome;  // 1, 0 or -1
    std::optional<int> TeammateScore;
    std::optional<int> OpponentScore;
    std::optional<int> PlaneKills;
    std::optional<int> Wave;
    std::optional<int> Reputation;

    /// None for a mode that earns nothing.
    std::optional<BattleStatus> Status;

    bool IsWon() const { return Outcome == 1; }
    void Fields(RecordFields& result);
};
