#pragma once

#include "engine/scene/SceneObject.h"

/// Whatever plane enters its trigger crashes. For scripts.
class PlaneCrashTrigger : public engine::Component {
public:
    void OnTriggerEnter(const engine::Contact& other) override;
};
