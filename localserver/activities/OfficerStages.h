#pragma once

#include "game/activities/OfficerMissionCfgData.h"
#include "game/config/GameMode.h"

class Player;

/// Who may fight the officers of the enemy. What a player may not do is an error.
class OfficerStages {
public:
    /// Officers invite who has ever had enough medals.
    static void RequireInvitation(const Player& player, GameMode officer);
    /// The stage that a player fights next at this time, in seconds. He must have joined the period that is
    /// open then. Once he has fought, it may be over for as long as its rewards can be taken: he may have
    /// paused.
    static const OfficerMissionLevelData& Next(const Player& player, GameMode officer, double seconds,
                                               bool hasFought = false);
};
