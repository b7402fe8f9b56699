#pragma once

#include "localserver/requests/Requests.h"

/// Requests about the player's battles.
class BattleRequests : public Requests {
public:
    /// Takes the result of a battle on the player's device. BattleEventsCollector writes the status.
    void CalcBattleResult(engine::Json status);
    /// Gives back reputation when it is time.
    void UpdateReputation(int);

private:
    void Count(const engine::Json& status, const engine::Json& result);
    void RememberWave(int wave);
};
