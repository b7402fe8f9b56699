#pragma once

#include "engine/core/PerRun.h"
#include "engine/scene/SceneObject.h"

/// Runs actions after some real time, also while the game is paused. It belongs to the scene in which it was
/// first used, and pending actions end with that scene.
class RealTimeInvoker : public engine::Component {
public:
    using Action = engine::Callable<void()>;

    static void InvokeDelay(const Action& action, float delay);
    static void CancelInvoke(const Action& action);  // for scripts

    void Update() override;
    void OnDestroyed() override;

private:
    struct InvokerInfo {
        Action action;
        double invokeTime;
    };

    std::vector<InvokerInfo> infoList;

    inline static engine::PerRun<engine::Ref<RealTimeInvoker>> mInst;
};
