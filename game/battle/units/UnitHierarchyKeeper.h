#pragma once

#include "game/battle/combat/MissileTarget.h"
#include "game/battle/units/UnitManager.h"

/// Knows the parts of a unit that the game needs, and shows its birth and death. What its template does not
/// name, it finds itself.
class UnitHierarchyKeeper : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Root;   // shown, hidden and destroyed as a whole
    engine::Ref<engine::SceneObject> Model;  // what one sees
    engine::Ref<::UnitManager> UnitManager;
    engine::Ref<::MissileTarget> MissileTarget;

    engine::SceneObject* RootObj() const { return Root; }

    void OnFilled() override { ValidateNodes(); }
    virtual void ValidateNodes();

    virtual void Born(bool revive) = 0;
    virtual void Die() = 0;

    /// Hides what will live again, and destroys what won't.
    void DestroyOrHideObject();
};
