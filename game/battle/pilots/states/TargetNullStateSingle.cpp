/*
 * Gives the pilot the nearest unit that he may attack, chosen anew in each frame, so the target
 * can change as units move. Entity and action get the same target, or null when there is none. It
 * never claims the frame, so the states after it work with the fresh target.
 */
#include "game/battle/pilots/states/TargetNullStateSingle.h"

#include <limits>

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

using namespace engine;

bool TargetNullStateSingle::AIExcute(AIEntity* entity) {
    entity->SettargetTransform(GetTarget(entity->AIObj, entity->aiPlaneAction->UnitManager));
    entity->aiPlaneAction->target = entity->targetTransform();
    return false;
}

SceneObject* TargetNullStateSingle::GetTarget(const SceneObject* plane, const UnitManager* self) {
    if (!BattlefieldUnitsMgr::Exist()) return nullptr;
    SceneObject* nearest = nullptr;
    float leastSquared = std::numeric_limits<float>::max();
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits()) {
        if (!IsTarget(self, unit)) continue;
        const float squared = (unit->Object()->Position() - plane->Position()).SquaredLength();
        // Squared distances are enough for comparing. At equal distance the unit that comes first
        // in the list stays.
        if (squared >= leastSquared) continue;
        leastSquared = squared;
        nearest = unit->Object();
    }
    return nearest;
}

bool TargetNullStateSingle::IsTarget(const UnitManager* self, const UnitManager* other) {
    if (!self || !other || self->Camp == other->Camp) return false;
    // Units of the same camp are already ruled out. Beyond that, CLG_BB allows only balloon bombs,
    // CLG_SDW only pairs of which exactly one is a wingman, and CLG_SC everything but wingman
    // against wingman.
    switch (Photon::GameRoomMgr::Inst()->GameMode) {
        case GameMode::CLG_BB:
            return other->SpecificType == SpecificType::BalloonBomb;
        case GameMode::CLG_SDW:
            return self->IsWingman() != other->IsWingman();
        case GameMode::CLG_SC:
            return !self->IsWingman() || !other->IsWingman();
        default:
            return true;
    }
}
