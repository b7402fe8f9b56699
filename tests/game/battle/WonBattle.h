#pragma once

#include "localserver/battle/MissionEnemies.h"

// Battles as an honest device tells of them. The player has shot down nobody but those whom he had to.

inline BattleStatus WithEnemies(BattleStatus battle) {
    const MissionEnemies enemies(battle);
    std::vector<BattleEvent> kills;
    for (const auto& [kind, amount] : enemies.All())
        for (int i = 0; i < amount.needed; ++i)
            kills.push_back({.Code = kind.end, .Seconds = 9, .Value = kind.grade});
    battle.Events.insert(battle.Events.begin(), kills.begin(), kills.end());
    return battle;
}

inline BattleStatus WonBattle(GameMode mode, int level, const engine::Text& posId = nullptr) {
    BattleStatus battle;
    battle.GameMode = mode;
    battle.MissionID = level;
    battle.MapPosID = posId;
    battle.Events = {{.Code = MissionResult, .Seconds = 9, .Value = 1}};
    return WithEnemies(battle);
}

/// Against Doctor Ghost.
inline BattleStatus PassedWaves(int wave) {
    BattleStatus battle;
    battle.GameMode = GameMode::DrGhost;
    battle.Events = {{.Code = PassWave, .Seconds = 9, .Value = wave}};
    return WithEnemies(battle);
}
