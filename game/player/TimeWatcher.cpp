#include "game/player/TimeWatcher.h"

#include "game/player/GameWatchdog.h"
#include "game/player/TimeManager.h"

using namespace engine;

void TimeWatcher::Tick() {
    ++tickCnt;
    const std::optional<Days> before = std::exchange(_today, Today());
    if (before && before != _today) TriggerDaySwitch();
}

/// A day begins a second late, since the clock rounds: at the server it must have begun, too.
TimeWatcher::Days TimeWatcher::Today() {
    const TimeManager& clock = *TimeManager::InstAC();
    return {clock.ClientTrustyNowTime().AddSeconds(-1).Date(),
            clock.ServerDateTimeAtServerTimeZoom().AddSeconds(-1).Date()};
}

void TimeWatcher::TriggerDaySwitch() { GameWatchdog::PutEvent_RequestUpdateUserProfile(); }
