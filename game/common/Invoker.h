#pragma once

#include "game/common/MonoSingleton.h"

namespace KTools {

/// Runs actions later: after some time, or once a condition holds. It outlives the scenes; whoever dies with
/// one cancels his calls. Group 0 is that of all who name none.
class Invoker : public MonoSingletonAC<Invoker> {
public:
    using Action = engine::Callable<void()>;
    using Condition = std::function<bool()>;

    // They answer the id of the call. Nothing runs inside the scheduling call.
    int InvokeDelay(Action callback, float delay, int groupId = 0);
    int InvokeDelayRealTime(Action callback, float delayRealTime, int groupId = 0);
    int InvokeEventWhile(Action callback, Condition cond, int groupId);

    // They answer whether anything was still pending.
    bool CancelInvokeEvent(int evtId);
    bool CancelInvokeEventByGroupId(int groupId);
    bool ImmediatelyInvokeEvent(int evtId);
    bool ImmediatelyInvokeEventByGroupId(int groupId);

    void Update() override;

protected:
    void Construct() override { Object()->KeepAcrossScenes(); }
    void Release() override {}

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
