/*
 * Flickers a sprite's alpha between 0 and maxAplha when a climb-out starts; a new climb-out
 * replaces a flicker that still runs.
 */
#include "game/battle/flight/effects/ClimboutAirflow.h"

#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"

using namespace engine;

void ClimboutAirflow::OnCreated() {
    _sprite = Object()->Need<SpriteRenderer>();
    Listen(MessengerName::MSG_StartAerobatic, &ClimboutAirflow::OnStartAerobatic);
}

void ClimboutAirflow::OnStartAerobatic(AerobaticType type, bool isHorizontalLeft) {
    if (type != AerobaticType::Climbout) return;
    if (_blinking) _blinking->Kill();
    _blinking =
        Tween::Between(this, 0.0f, maxAplha, [this](float alpha) { _sprite->color.a = alpha; }, fadeSustain);
    // One blink takes two passes, there and back: 2 * 5 = 10 passes of 0.2 seconds last 2 seconds
    // and end at alpha 0.
    _blinking->SetLoops(2 * blinkTimes, LoopMode::BackAndForth);
}
