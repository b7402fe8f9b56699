#pragma once

#include "game/battle/missions/BattleResult.h"
#include "localserver/Requests.h"

/// Requests about the player's battles.
class BattleRequests : public Requests {
public:
    /// Takes the result of a battle on the player's device: the dictionary of its BattleStatus.
    void CalcBattleResult(engine::Json battle);
    /// Gives back reputation when it is time.
    void UpdateReputation(int);

private:
    bool TakeAttack(const BattleStatus& status);
    void Check(const BattleStatus& status);
    void TakeTime(BattleStatus& status);
    double FreeSince() const;
    void Count(const BattleStatus& status, const BattleResult& result);
    void RememberWave(int wave);
};
