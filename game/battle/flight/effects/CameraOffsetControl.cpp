/*
 * Moves this node about its resting place when a begin message names its own ShakeType. Short
 * shakes end themselves through OnComplete, while UpSpeed and MovieShake go on until the end
 * message for the same type. Both ways meet in EndShake, which puts the node back where OnCreated
 * found it.
 */
#include "game/battle/flight/effects/CameraOffsetControl.h"

#include <cmath>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "game/common/Messenger.h"

using namespace engine;

void CameraOffsetControl::OnCreated() {
    _orgPosition = Object()->LocalPosition();
    Listen(MessengerName::MSG_ShakeCameraBegin, &CameraOffsetControl::OnShakeCameraBegin);
    Listen(MessengerName::MSG_ShakeCameraEnd, &CameraOffsetControl::OnShakeCameraEnd);
}

void CameraOffsetControl::OnShakeCameraBegin(ShakeType type) {
    // A begin message during a shake is dropped, so a shake neither restarts nor piles up on the
    // first.
    if (_isShaking || type != shakeType) return;
    _isShaking = true;
    switch (type) {
        case ShakeType::CannonFire:
            Shake({0, 0, 0.05f}, 0.02f)->OnComplete({this, &CameraOffsetControl::EndShake});
            break;
        case ShakeType::ShootByMissile:
            Shake({2, 2, 2}, 0.5f)->SetRealTime()->OnComplete({this, &CameraOffsetControl::EndShake});
            break;
        case ShakeType::ShootByCannon:
            Shake({0.5f, 0.5f, 0.5f}, 0.2f)
                ->SetRealTime()
                ->OnComplete({this, &CameraOffsetControl::EndShake});
            break;
        case ShakeType::UpSpeed:
            Shake({0.04f, 0.04f, 0.04f}, 10)->SetLoops(-1);
            break;
        case ShakeType::MovieShake:
            StartRoutine(MovieShake());
            break;
        case ShakeType::LostSpeed:
        case ShakeType::NormalFly:
            break;
    }
}

Tween* CameraOffsetControl::Shake(const Vector3& reach, float seconds) {
    return _shake = Animate::Shake(Object(), reach, seconds);
}

Routine CameraOffsetControl::MovieShake() {
    // The loop has no end of its own: StopRoutines in EndShake breaks it off.
    for (float time = 0;; time += Time::Delta()) {
        co_await NextFrame();
        Object()->SetLocalPosition(0.1f * Vector3(std::sin(4 * time), std::sin(2 * time), std::sin(time)));
    }
}

void CameraOffsetControl::OnShakeCameraEnd(ShakeType type) {
    if (type == shakeType) EndShake();
}

void CameraOffsetControl::EndShake() {
    if (!_isShaking) return;
    _isShaking = false;
    if (_shake) _shake->Kill();
    StopRoutines();
    // The tween and the routine must be stopped before this, or they would move the node away
    // again.
    Object()->SetLocalPosition(_orgPosition);
}
