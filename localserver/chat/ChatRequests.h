#pragma once

#include "localserver/Requests.h"

/// Requests about what players write to each other.
class ChatRequests : public Requests {
public:
    /// Notes that a player has annoyed others.
    void ReportUser(int id);
    /// Tells how many members of the player's team are here now.
    void CheckOnline();
};
