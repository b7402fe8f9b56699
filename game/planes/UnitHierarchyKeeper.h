#pragma once

#include "engine/scene/SceneObject.h"

/// Knows the parts of a unit that the game needs. What its template does not name, it finds itself.
class UnitHierarchyKeeper : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Root;   // shown, hidden and destroyed as a whole
    engine::Ref<engine::SceneObject> Model;  // what one sees

    engine::SceneObject* RootObj() const { return Root; }

    void OnFilled() override { ValidateNodes(); }
    virtual void ValidateNodes();

    virtual void Born(bool revive) = 0;
    virtual void Die() = 0;
};
