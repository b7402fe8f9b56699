#pragma once

#include "game/battle/combat/TemplatePool.h"

/// A tracer that only looks dangerous.
class FakeBullet : public engine::Component {
public:
    /// Nothing when there are enough in the air.
    static void Spawn(const engine::Vector3& initPos, const engine::Vector3& targetPos);

    void Update() override;

private:
    float _flyTime = 0;  // that is left
};

class FakeBulletPool : public TemplatePool<FakeBulletPool, FakeBullet> {
public:
    static constexpr auto TemplateName = "FakeBullet";
    static constexpr int PreInitCount = 0;
};
