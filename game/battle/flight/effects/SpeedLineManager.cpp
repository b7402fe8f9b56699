/*
 * Runs a set of streaks together with the camera's UpSpeed shake. BeginSpeedLine starts a routine
 * that releases them one by one, and each then repeats by itself until StopSpeedLine clears its
 * flag.
 */
#include "game/battle/flight/effects/SpeedLineManager.h"

#include "engine/core/Log.h"
#include "game/battle/flight/effects/ShakeType.h"
#include "game/common/Messenger.h"
#include "game/config/JsonParams.h"

using namespace engine;

void SpeedLineManager::OnFilled() {
    if (!lines.empty()) return;
    for (SpeedLine* line : Object()->GetAllInChildren<SpeedLine>(true)) lines.emplace_back(line);
}

void SpeedLineManager::OnCreated() {
    Contain([this] { ReadJsonParams("speedlineparam", &look); });
}

void SpeedLineManager::BeginSpeedLine() {
    if (!look.enabled) return;
    isActive = true;
    StartRoutine(Begin(), "Begin");
    Messenger::Broadcast(MessengerName::MSG_ShakeCameraBegin, ShakeType::UpSpeed);
}

void SpeedLineManager::StopSpeedLine() {
    isActive = false;
    // The routine stops before the flags are cleared, or it would go on to release further
    // streaks.
    StopRoutines("Begin");
    for (const auto& line : lines) line->isActive = false;
    Messenger::Broadcast(MessengerName::MSG_ShakeCameraEnd, ShakeType::UpSpeed);
}

Routine SpeedLineManager::Begin() {
    // With 6 lines, a moveTime of 0.3 and num at 1, the pause is 0.05 seconds, so the round takes
    // as long as one flight.
    const float pause = look.num * look.moveTime / static_cast<float>(lines.size());
    for (const auto& line : lines) {
        line->Release(look);
        co_await Seconds(pause);
    }
}
