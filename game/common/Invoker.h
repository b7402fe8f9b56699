#pragma once

#include "game/common/MonoSingleton.h"

namespace KTools {

/// Runs actions later: after some time, or once a condition holds. It survives changes of the scene, so
/// objects that die with a scene must cancel their calls. Group 0 has all calls without a group.
class Invoker : public MonoSingletonAC<Invoker> {
public:
    using Action = engine::Callable<void()>;
    using Condition = engine::Callable<bool()>;

    // These return the call's id. Nothing runs before they return.
    int InvokeDelay(Action callback, float delay, int groupId = 0);
    int InvokeDelayRealTime(Action callback, float delayRealTime, int groupId = 0);
    int InvokeEventWhile(Action callback, Condition cond, int groupId);

    // These return whether a call was still pending.
    bool CancelInvokeEvent(int evtId);                  // for scripts
    bool CancelInvokeEventByGroupId(int groupId);       // for scripts
    bool ImmediatelyInvokeEvent(int evtId);             // for scripts
    bool ImmediatelyInvokeEventByGroupId(int groupId);  // for scripts

    void Update() override;

protected:
    void Construct() override { Object()->KeepAcrossScenes(); }

private:
    static constexpr int Done = -1;

    struct InvokEvent {
        int id;
        int groupId;
        Action callback;
        Condition cond;
    };

    template <class Matches>
    bool Cancel(Matches matches);
    void Run(size_t index);

    std::vector<InvokEvent> eventList;
    int eventID = 1;
};

}  // namespace KTools
