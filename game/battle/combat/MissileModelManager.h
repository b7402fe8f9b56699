#pragma once

#include "engine/scene/SceneObject.h"

/// Shows the model of the missile that was fired: its child of that name.
class MissileModelManager : public engine::Component {
public:
    void SetMissileModel(const engine::Text& missileName);
};
