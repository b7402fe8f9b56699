#pragma once

#include "engine/core/Text.h"

/// What the player has done in this week's battle events.
class ActivityModeProfile {
public:
    void LoadProfile(const engine::Text& json);

    /// Whether the server knows already that the player's new week has begun.
    bool IsUpdatedThisWeek() const;
    /// The same number for all who play the events of this week; -1 when there is none.
    int RandomSeed() const { return _randomSeed; }
    /// A date such as "2019-03-04"; empty when the server did not send it.
    const engine::Text& LastWeekFirstDay() const { return _lastWeekFirstDay; }

private:
    engine::Text _lastWeekFirstDay = "";
    int _randomSeed = -1;
};
