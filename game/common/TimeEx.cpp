/*
 * Switches the scale of the game's time between two fixed values and tells listeners about it.
 */
#include "game/common/TimeEx.h"

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

namespace {

/// Listeners are called before the scale changes.
void SetScale(float scale, bool pauses) {
    // Pausing twice finds the scale already in place, so the second call broadcasts nothing. The
    // comparison has to come before the scale is set.
    if (!Approximately(Time::Scale(), scale))
        Messenger::Broadcast(MessengerName::MSG_ManualPauseGame, pauses);
    Time::SetScale(scale);
}

}  // namespace

void TimeEx::PauseTime() {
    Log::Info("PauseTime");
    SetScale(PAUSE_SCALE, true);
}

void TimeEx::ResumeTime() {
    Log::Info("ResumeTime");
    SetScale(RESUME_SCALE, false);
}

bool TimeEx::IsPaused() { return Approximately(Time::Scale(), PAUSE_SCALE); }
