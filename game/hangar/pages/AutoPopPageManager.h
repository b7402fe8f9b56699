#pragma once

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

/// Opens pages that the player should see when he returns to the hangar: a new league, or otherwise news and
/// rewards, once a day. What the server has for him, such as a new level or a reward that he hasn't taken in
/// time, is shown as soon as he is there.
class AutoPopPageManager : public engine::Component {
public:
    /// For whoever looks at the hangar itself, such as pictures and measurements: nothing opens until the
    /// game ends.
    static void LeaveOut() { *_isLeftOut = true; }

    void AutoPop();

private:
    void OnEnabled() override;
    static bool ShowLeagueChange();
    engine::Routine AwaitHangar();
    engine::Routine Show();
    void OnProfileChanged();
    bool IsTelling() const { return _news && !_news->IsFinished(); }
    engine::Routine TellNews();
    engine::Routine TellOldest();
    engine::Routine TellThatBattleIsOver();
    engine::Routine OfferTakenChest();
    engine::Routine OfferKeptRewards();

    engine::Ref<engine::RoutineRun> _news;

    inline static engine::PerRun<bool> _isLeftOut;
};
