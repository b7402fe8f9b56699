/*
 * Keeps delayed actions with their due times in a single component, which is created on the first
 * InvokeDelay. Update polls the list and runs what is due.
 */
#include "game/common/RealTimeInvoker.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Time.h"

using namespace engine;

void RealTimeInvoker::InvokeDelay(const Action& action, float delay) {
    if (!*mInst) *mInst = SceneObject::Create("_RealTimeInvoker")->Add<RealTimeInvoker>();
    // A negative delay counts as 0.
    if (action) (*mInst)->infoList.push_back({action, Time::SinceStart() + std::max(delay, 0.0f)});
}

void RealTimeInvoker::CancelInvoke(const Action& action) {
    if (!*mInst || !action) return;
    auto& list = (*mInst)->infoList;
    // Only the first equal entry goes, so an action queued twice still runs once.
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& info) { return info.action == action; });
    if (found != list.end()) list.erase(found);
}

// An action may add others, which are looked at in the same pass. It is removed before it runs.
void RealTimeInvoker::Update() {
    // Goes by index, since an action that adds to the list may move its storage.
    for (size_t i = 0; i < infoList.size();) {
        if (infoList[i].invokeTime > Time::SinceStart()) {
            ++i;
            continue;
        }
        // A copy, because the erase destroys the entry.
        const Action action = infoList[i].action;
        infoList.erase(infoList.begin() + static_cast<ptrdiff_t>(i));
        if (action.IsAlive()) Contain([&] { action(); }, this);
    }
}

void RealTimeInvoker::OnDestroyed() {
    if (*mInst == this) *mInst = nullptr;
}
