#pragma once

#include "localserver/requests/Requests.h"

/// What the player's battles bring.
class BattleRequests : public Requests {
public:
    /// He has fought on his device. The battle status is BattleEventsCollector's.
    void CalcBattleResult(engine::Json status);
    /// Some of his reputation may have come back.
    void UpdateReputation(int);

private:
    void Count(const engine::Json& status, const engine::Json& result);
    void RememberWave(int wave);
};
