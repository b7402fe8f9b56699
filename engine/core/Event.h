#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/Callable.h"
#include "engine/core/Log.h"

namespace engine {

/// Listeners called in the order added. An invocation runs the list as it was at its beginning, so listeners
/// may add, remove, destroy and invoke freely.
template <class... Args>
class Event {
public:
    using Listener = Callable<void(Args...)>;

    void Add(Listener listener) {
        if (listener) Change().push_back(std::move(listener));
    }

    /// Removes the last equal listener, if there is one.
    void Remove(const Listener& listener) {
        auto& all = Change();
        auto last = std::find(all.rbegin(), all.rend(), listener);
        if (last != all.rend()) all.erase(std::next(last).base());
    }

    void RemoveAll() { _listeners = nullptr; }
    bool IsEmpty() const { return !_listeners || _listeners->empty(); }
    size_t Count() const { return _listeners ? _listeners->size() : 0; }

    /// Calls the listeners. An error in one ends the call, and reaches the caller.
    void Invoke(Args... args) const {
        ForEach([&](const Listener& listener) {
            const RunningCall call(listener.Target(), ListenerName);
            listener(args...);
        });
    }

    /// Calls the listeners. An error in one is logged, and ends only that one.
    void InvokeContained(Args... args) const {
        ForEach([&](const Listener& listener) {
            Contain([&] { listener(args...); }, listener.Target(), ListenerName);
        });
    }

    template <class Visitor>
    void VisitReferences(Visitor& visitor) {
        if (_listeners)
            for (Listener& listener : *_listeners) listener.VisitReferences(visitor);
    }

private:
    static constexpr const char* ListenerName = "a listener";

    template <class Call>
    void ForEach(Call call) const {
        const auto snapshot = _listeners;
        if (!snapshot) return;
        const int deaths = Shared::Deaths();
        for (const Listener& listener : *snapshot) {
            if (listener.WasAliveAt(deaths))
                call(listener);
            else
                Log::Warning("a listener was skipped: its target was destroyed and had not removed it",
                             listener.Target());
        }
    }

    std::vector<Listener>& Change() {
        if (!_listeners)
            _listeners = std::make_shared<std::vector<Listener>>();
        else if (_listeners.use_count() > 1)
            _listeners = std::make_shared<std::vector<Listener>>(*_listeners);
        return *_listeners;
    }

    std::shared_ptr<std::vector<Listener>> _listeners;
};

}  // namespace engine
