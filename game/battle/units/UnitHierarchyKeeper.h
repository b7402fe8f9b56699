#pragma once

#include "game/battle/combat/MissileTarget.h"
#include "game/battle/units/UnitManager.h"

/// Knows the parts of a unit that the game needs, and shows its birth and death. It finds the parts by itself
/// that the template does not set.
class UnitHierarchyKeeper : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Root;   // what is shown, hidden and destroyed with the unit
    engine::Ref<engine::SceneObject> Model;  // the visible part
    engine::Ref<::UnitManager> UnitManager;
    engine::Ref<::MissileTarget> MissileTarget;

    engine::SceneObject* RootObj() const { return Root; }

    void OnFilled() override { ValidateNodes(); }
    virtual void ValidateNodes();

    virtual void Born(bool revive) = 0;
    virtual void Die() = 0;

    /// Hides a unit that will live again, and destroys one that won't.
    void DestroyOrHideObject();
};
