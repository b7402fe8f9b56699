#include "engine/scene/DelayedCalls.h"

#include <vector>

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

struct Entry {
    Ref<Component> owner;
    Callable<void()> call;
    double due;
    float period;
    int frame;

    bool IsOver() const { return !owner || !call.IsAlive(); }
    bool IsDue() const { return !IsOver() && frame < Time::Frame() && due <= Time::Now(); }
    void Drop() { owner = nullptr; }
};

std::vector<Entry> entries;

/// Runs a call that is due. A repeating one runs once for each period that has passed.
void RunDue(size_t index) {
    while (entries[index].IsDue()) {
        const Entry entry = entries[index];
        if (entry.period > 0)
            entries[index].due += entry.period;
        else
            entries[index].Drop();
        Contain([&] { entry.call(); }, entry.owner, "a delayed call");
    }
}

}  // namespace

void DelayedCalls::Add(Component& owner, Callable<void()> call, float seconds, float period) {
    entries.push_back({&owner, std::move(call), Time::Now() + seconds, period, Time::Frame()});
}

// Cancelled entries are only emptied, since the list may be running now.
void DelayedCalls::Cancel(const Component& owner, const Callable<void()>& call) {
    for (Entry& entry : entries)
        if (entry.owner == &owner && entry.call == call) entry.Drop();
}
void DelayedCalls::CancelAll(const Component& owner) {
    for (Entry& entry : entries)
        if (entry.owner == &owner) entry.Drop();
}

void DelayedCalls::Run() {
    for (size_t i = 0; i < entries.size(); ++i) RunDue(i);
    std::erase_if(entries, [](const Entry& entry) { return entry.IsOver(); });
}

void DelayedCalls::Reset() { entries.clear(); }

}  // namespace engine
