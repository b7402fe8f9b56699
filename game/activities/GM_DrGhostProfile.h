#pragma once

#include "game/player/net/Client.h"

/// The player's battles against the ghost. The server alone counts them yet.
class GM_DrGhostProfile {
public:
    void RecordAttack() { Client::RequestWithoutMask("RecordAttackDrGhost"); }
};
