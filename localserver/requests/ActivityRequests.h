#pragma once

#include "localserver/requests/Requests.h"

/// Battle events of some days.
class ActivityRequests : public Requests {
public:
    /// One of the few battles against Doctor Ghost that the player has in some hours; since then they come back.
    void RecordAttackDrGhost(double coolingStartTime);
    void ReceiveDrGhostBox();
};
