#pragma once

#include <string_view>
#include <vector>

#include "engine/render/ObjectRenderer.h"
#include "game/battle/combat/SpriteAnimationControl.h"

/// An explosion from a pool. It plays once and goes back.
class ExplosionParticlesControl : public engine::Component {
public:
    float lastTime = 1;
    /// Land would cut large ones off with a hard edge: they fade towards it.
    bool fadesTowardsGround = false;

    /// The explosion first moves along with `bindTrans`, if there is one. It does not play where no camera
    /// sees it.
    void Play(std::string_view poolName, engine::SceneObject* bindTrans);
    void End();

    void OnCreated() override;
    void Update() override;

private:
    void FadeTowardsGround();
    void Follow();

    std::vector<engine::Ref<engine::ObjectRenderer>> _particles;
    std::vector<engine::Ref<SpriteAnimationControl>> _spriteAnims;
    std::string_view _poolName;
    engine::Ref<engine::SceneObject> _bindTrans;
    double _startPlayTime = 0;
};
