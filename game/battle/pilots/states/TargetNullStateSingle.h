#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/units/UnitManager.h"

/// The nearest enemy is always the target.
class TargetNullStateSingle : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity*) override {}

    /// None when there is no enemy.
    static engine::SceneObject* GetTarget(const engine::SceneObject* plane, const UnitManager* self);
    /// In some kinds of battle pilots are only after certain enemies.
    static bool IsTarget(const UnitManager* self, const UnitManager* other);
};
