/*
 * Keeps a list of pending calls, each with a condition that Update tests on every pass. Both kinds
 * of delay are conditions too, which compare a clock with the time of the request. A call that ran
 * or was cancelled gets the id Done, and Update alone removes such entries, at its end. So indexes
 * stay valid while callbacks change the list.
 */
#include "game/common/Invoker.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace KTools {

int Invoker::InvokeDelay(Action callback, float delay, int groupId) {
    const double start = Time::Now();
    return InvokeEventWhile(std::move(callback), [=] { return Time::Now() - start > delay; }, groupId);
}

int Invoker::InvokeDelayRealTime(Action callback, float delayRealTime, int groupId) {
    const double start = Time::SinceStart();
    return InvokeEventWhile(
        std::move(callback), [=] { return Time::SinceStart() - start > delayRealTime; }, groupId);
}

int Invoker::InvokeEventWhile(Action callback, Condition cond, int groupId) {
    // The counter goes up before its use, so the first id is 2, and ids do not meet Done, which is
    // negative.
    eventList.push_back({++eventID, groupId, std::move(callback), std::move(cond)});
    return eventID;
}

// Calls that callbacks add are looked at in the same pass. Those that they cancel or force are only marked
// until its end.
void Invoker::Update() {
    // The size is read anew each time, and entries are reached by index, because a callback may
    // add calls and so move the whole list in memory.
    for (size_t i = 0; i < eventList.size(); ++i) {
        bool isDue = false;
        const bool failed = !Contain([&] { isDue = eventList[i].id != Done && eventList[i].cond(); }, this);
        // A condition that throws would do so again at each pass, so its call is given up.
        if (failed) eventList[i].id = Done;
        if (isDue) Contain([&] { Run(i); }, this);
    }
    std::erase_if(eventList, [](const InvokEvent& event) { return event.id == Done; });
}

void Invoker::Run(size_t index) {
    // The callback is copied, as the list may move while it runs. The entry is marked before the
    // call, so a callback that throws, or that forces its own id, does not run twice.
    const Action callback = eventList[index].callback;
    eventList[index].id = Done;
    if (callback && callback.IsAlive()) callback();
}

template <class Matches>
bool Invoker::Cancel(Matches matches) {
    bool any = false;
    for (InvokEvent& event : eventList) {
        // Without the test for Done, calls that have already run would count as pending.
        if (event.id == Done || !matches(event)) continue;
        event.id = Done;
        any = true;
    }
    return any;
}

bool Invoker::CancelInvokeEvent(int evtId) {
    return Cancel([=](const InvokEvent& event) { return event.id == evtId; });
}
bool Invoker::CancelInvokeEventByGroupId(int groupId) {
    return Cancel([=](const InvokEvent& event) { return event.groupId == groupId; });
}

bool Invoker::ImmediatelyInvokeEvent(int evtId) {
    for (size_t i = 0; i < eventList.size(); ++i)
        if (eventList[i].id != Done && eventList[i].id == evtId) return Run(i), true;
    return false;
}

bool Invoker::ImmediatelyInvokeEventByGroupId(int groupId) {
    bool any = false;
    // Calls that these callbacks add to the same group run in this loop too.
    for (size_t i = 0; i < eventList.size(); ++i) {
        if (eventList[i].id == Done || eventList[i].groupId != groupId) continue;
        Run(i);
        any = true;
    }
    return any;
}

}  // namespace KTools
