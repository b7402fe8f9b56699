/*
 * Asked constantly from second 0, TryEnd agrees at seconds 0, 5, 15 and 35.
 */
#include "game/common/GrowingPause.h"

#include "engine/scene/Time.h"

bool GrowingPause::TryEnd() {
    const double now = engine::Time::SinceStart();
    if (now < _end) return false;
    _end = now + _length;
    _length *= 2;
    return true;
}
