/*
 * Alternates between two phases by a timer that runs only while the propeller is visible. In each
 * frame the speed moves a fraction of the way to its target, so it changes gradually.
 */
#include "game/planes/PropellerRotate.h"

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"

using namespace engine;

void PropellerRotate::Update() {
    constexpr float LowSpeed = 60, HighSpeed = -2000;
    if (!_isSeen) return;
    _rotateTime += Time::Delta();
    if (isLowSpeedRotate) {
        // The fast phase begins at -1, already in the direction of its negative target.
        if (_rotateTime > lowSpeedTime) Switch(-1);
        rotateSpeed = Lerp(rotateSpeed, LowSpeed, Time::Delta());
    } else {
        if (_rotateTime > highSpeedTime) Switch(-HighSpeed);
        rotateSpeed = Lerp(rotateSpeed, HighSpeed, 0.1f * Time::Delta());
    }
    Object()->Rotate({0, 0, rotateSpeed * Time::Delta()});
}

void PropellerRotate::Switch(float speed) {
    rotateSpeed = speed;
    _rotateTime = 0;
    isLowSpeedRotate = !isLowSpeedRotate;
}
