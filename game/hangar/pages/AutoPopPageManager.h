#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Component.h"

/// Shows what the player should see when he is back in the hangar: a new league, else what waits for him,
/// once a day.
class AutoPopPageManager : public engine::Component {
public:
    void AutoPop();

private:
    static bool ShowLeagueChange();
    engine::Routine Show();
};
