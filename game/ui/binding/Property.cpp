#include "game/ui/binding/Property.h"

#include <atomic>
#include <mutex>
#include <unordered_map>

#include "game/ui/binding/MainThreadDispatcher.h"

namespace UIBinding {
namespace {

/// Changes that wait for the main thread, by their number. A property that is destroyed removes its own.
std::mutex mutex;
std::unordered_map<int64_t, const AnyProperty*> changing;
std::atomic<bool> isAnyChanging;
int64_t lastChange = 0;

}  // namespace

AnyProperty::~AnyProperty() {
    if (!isAnyChanging) return;
    std::lock_guard lock(mutex);
    std::erase_if(changing, [this](const auto& change) { return change.second == this; });
}

void AnyProperty::LeaveToMainThread(std::function<void()> change) {
    std::unique_lock lock(mutex);
    const int64_t number = ++lastChange;
    changing[number] = this;
    isAnyChanging = true;
    lock.unlock();

    MainThreadDispatcher::DispatchToMainThread([number, change = std::move(change)] {
        std::unique_lock lock(mutex);
        const bool isStillWanted = changing.erase(number) > 0;
        isAnyChanging = !changing.empty();
        lock.unlock();
        if (isStillWanted) change();
    });
}

}  // namespace UIBinding
