#pragma once

#include "game/battle/combat/TemplatePool.h"

/// A tracer that can't hit anything, and is only there to be seen.
class FakeBullet : public engine::Component {
public:
    /// Shows a tracer, unless there are enough in the air.
    static void Spawn(const engine::Vector3& initPos, const engine::Vector3& targetPos);

    void Update() override;

private:
    float _flyTime = 0;  // seconds that are left
};

class FakeBulletPool : public TemplatePool<FakeBulletPool, FakeBullet> {
public:
    static constexpr auto TemplateName = "FakeBullet";
    static constexpr int PreInitCount = 0;
};
