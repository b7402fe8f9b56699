#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// Makes the nearest enemy the target, in every frame.
class TargetNullStateSingle : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

    /// The nearest enemy; none when there is none.
    static engine::SceneObject* GetTarget(const engine::SceneObject* plane, const UnitManager* self);
    /// Whether the pilot may attack this unit. In some kinds of battle only certain enemies are targets.
    static bool IsTarget(const UnitManager* self, const UnitManager* other);
};
