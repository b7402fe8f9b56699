/*
 * Adds up a speed that rises, holds and falls, scaled so that the whole way is 1.
 */
#include "game/battle/flight/aerobatics/AerobaticsUtils.h"

#include "engine/maths/Maths.h"

float AerobaticsUtils::SmoothDamp(float progress, float speedingUp, float slowingDown) {
    const float time = engine::Clamp01(progress), left = 1 - time;
    const float topSpeed = 1 / (1 - (speedingUp + slowingDown) / 2);
    // A share of 0 skips its branch, so nothing is divided by 0.
    if (time < speedingUp) return topSpeed * time * time / speedingUp / 2;
    if (left < slowingDown) return 1 - topSpeed * left * left / slowingDown / 2;
    return topSpeed * (time - speedingUp / 2);
}
