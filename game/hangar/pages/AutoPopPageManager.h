#pragma once

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/scene/Component.h"

/// Opens pages that the player should see when he returns to the hangar: a new league, or otherwise news and
/// rewards, once a day.
class AutoPopPageManager : public engine::Component {
public:
    /// For whoever looks at the hangar itself, such as pictures and measurements: nothing opens until the
    /// game ends.
    static void LeaveOut() { *_isLeftOut = true; }

    void AutoPop();

    void OnEnabled() override;

private:
    void TellNews();
    void OnNewsRead();
    static bool ShowLeagueChange();
    engine::Routine Show();

    inline static engine::PerRun<bool> _isLeftOut;
};
