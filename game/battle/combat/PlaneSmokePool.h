#pragma once

#include "game/common/MonoSingleton.h"
#include "game/common/ObjectPool.h"

/// The smoke of a plane that is badly hit. It follows the plane.
class PlaneSmokeControl : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Target;

    void Update() override {
        if (Target) Object()->SetPosition(Target->Position());
    }
};

class PlaneSmokePool : public MonoSingletonAC<PlaneSmokePool> {
public:
    /// None when there is none to be had.
    static PlaneSmokeControl* CreatePooled(const engine::Vector3& position,
                                           const engine::Quaternion& rotation);
    static void DestroyPooled(PlaneSmokeControl* smoke);
    static int ActiveCount() { return Inst()->_pool->ActiveCount(); }

    void Start() override { Object()->SetPosition({0, 0, 5000}); }  // out of sight

protected:
    void Construct() override;
    void Release() override { _pool->Release(); }

private:
    std::unique_ptr<Pool::ObjectPool<PlaneSmokeControl>> _pool;
};
