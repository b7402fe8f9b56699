#pragma once

#include "game/battle/combat/TemplatePool.h"

/// The smoke of a plane that is badly hit. It follows the plane.
class PlaneSmokeControl : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Target;

    void Update() override {
        if (Target) Object()->SetPosition(Target->Position());
    }
    /// Leaves the plane. What hangs in the air disperses before the smoke returns to its pool.
    void End();

private:
    void Return();
};

class PlaneSmokePool : public TemplatePool<PlaneSmokePool, PlaneSmokeControl> {
public:
    static constexpr auto TemplateName = "PlaneSmoke";
    static constexpr int PreInitCount = 0;
};
