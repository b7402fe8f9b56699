#pragma once

#include "game/battle/missions/BattleStatus.h"

/// What a battle has brought its player, by BattleResultCalcSimulator. It is handed over as the battle result
/// dictionary, which lacks what battles of this kind never bring.
struct BattleResult {
    /// Currencies and resources.
    engine::OrderedMap<CostType, int> Earned;
    std::optional<int> VictoryGold;  // the part for the victory; -1: no more of that today
    std::optional<int> VipGold;      // the part that only VIPs get
    std::optional<int> Exp;
    std::optional<int> LevelUps;
    std::optional<int> Medals;   // can be lost, too
    std::optional<int> ChestId;  // -1: no slot is free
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
