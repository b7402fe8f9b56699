#pragma once

#include "game/battle/missions/BattleResult.h"
#include "localserver/requests/Requests.h"

/// What the player's battles bring.
class BattleRequests : public Requests {
public:
    /// He has fought on his device. It is the dictionary of a BattleStatus.
    void CalcBattleResult(engine::Json battle);
    /// Some of his reputation may have come back.
    void UpdateReputation(int);

private:
    void Count(const BattleStatus& status, const BattleResult& result);
    void RememberWave(int wave);
};
