#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Component.h"

/// Opens pages that the player should see when he returns to the hangar: a new league, or otherwise news and
/// rewards, once a day.
class AutoPopPageManager : public engine::Component {
public:
    void AutoPop();

private:
    static bool ShowLeagueChange();
    engine::Routine Show();
};
