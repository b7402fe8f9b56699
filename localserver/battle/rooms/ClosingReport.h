#pragma once

#include "game/battle/missions/ClosingStatus.h"
#include "localserver/battle/rooms/Lineup.h"

/// Writes the status that a room sends when its battle is over.
class ClosingReport : public ClosingStatus {
public:
    ClosingReport(::GameMode mode, bool isFriendly);

    /// Makes it worth nothing, except to those who have left.
    void CallOff();
    void AddKill(const Fighter& shooter, const BattleUnit& victim);
    void AddFighter(const Fighter& fighter, float battleTime);
};
