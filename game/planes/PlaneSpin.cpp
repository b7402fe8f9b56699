/*
 * Turns the object by a share of each frame's time. A new touch cancels the restart that an
 * earlier release has scheduled.
 */
#include "game/planes/PlaneSpin.h"

#include "engine/scene/Time.h"

void PlaneSpin::Update() {
    if (canSpin) Object()->Rotate(rotationsPerSecond * 360 * engine::Time::Delta());
}

void PlaneSpin::OnPress(bool pressed) {
    if (pressed) {
        canSpin = false;
        CancelCalls();
    } else {
        CallLater({this, &PlaneSpin::Spin}, delayTime);
    }
}
