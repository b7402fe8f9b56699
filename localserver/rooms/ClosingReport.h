#pragma once

#include "game/battle/missions/ClosingStatus.h"
#include "localserver/rooms/Lineup.h"

/// The closing battle status, as the room writes it while the battle goes on.
class ClosingReport : public ClosingStatus {
public:
    ClosingReport(::GameMode mode, bool isFriendly);

    void AddKill(const Fighter& shooter, const BattleUnit& victim);
    void AddFighter(const Fighter& fighter, float battleTime);
};
