/*
 * Keeps aiming while it fires one missile or two, then lets the distance choose the next state. If
 * no missile can be fired on the first frame, the pilot moves on without a shot.
 */
#include "game/battle/pilots/states/MissileFireStateAI.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/tactics/AIUtilities.h"

using namespace engine;

bool MissileFireStateAI::AIExcute(AIEntity* entity) {
    AIUtilities::setRotateDirection_predict(entity, entity->searchRotateSpeed);
    if (_isDoubleFire) {
        // The wait counts from the first missile, whose time FireMissile has stored.
        if (Time::Now() <= entity->lastFireMissileTime + _eachMissileInterval) return true;
        FireMissile(entity);
    } else if (AIUtilities::CanFireMissile(entity)) {
        FireMissile(entity);
        _isDoubleFire = Random::Shared().Chance(entity->doubleFireProb);
        _eachMissileInterval = Random::Shared().Chance(0.5f) ? 0.5f : 1;
        // Stays in this state for the second missile.
        if (_isDoubleFire) return true;
    }
    AIUtilities::ChangeStateByDistance(entity);
    return true;
}

void MissileFireStateAI::FireMissile(AIEntity* entity) {
    entity->lastFireMissileTime = Time::Now();
    entity->aiPlaneAction->MissileFire();
}
