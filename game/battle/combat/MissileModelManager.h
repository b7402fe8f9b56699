#pragma once

#include "engine/scene/SceneObject.h"

/// Shows the model of the missile that was fired, which is the child of that name.
class MissileModelManager : public engine::Component {
public:
    void SetMissileModel(const engine::Text& missileName);
};
