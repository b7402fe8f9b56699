#pragma once

#include "localserver/requests/Requests.h"

/// Battle events of some days.
class ActivityRequests : public Requests {
public:
    /// One of the few battles against the ghost that the player has in some hours.
    void RecordAttackDrGhost();
};
