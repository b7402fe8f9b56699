#pragma once

#include <map>

#include "game/operations/ActivityType.h"

/// Remembers on this device which activities and bulletins the player has looked at. Each period of an
/// activity is new again.
class NewMarks {
public:
    bool IsNew(ActivityType type, int id);
    /// Does nothing for one that nobody has asked about yet.
    void MarkViewed(ActivityType type, int id);

private:
    // What was asked before, since hint marks ask every second.
    std::map<std::pair<ActivityType, int>, bool> _known;
};
