#pragma once

#include "engine/core/Event.h"
#include "engine/maths/Vector2.h"
#include "engine/ui/StoredListener.h"

namespace engine {

/// An event of a control. It calls first the listeners in its template,
/// `clicked = [{target = /, method = Close}]`, then those added by code. Each runs for itself: an error of
/// one is logged and the others still hear.
template <class... Args>
class ControlEvent {
public:
    using Listener = Callable<void(Args...)>;

    ControlEvent() = default;
    /// Copies have the listeners of the template, but not those that code has added.
    ControlEvent(const ControlEvent& other) : listeners(other.listeners) {}
    ControlEvent& operator=(const ControlEvent& other) {
        listeners = other.listeners;
        return *this;
    }

    std::vector<StoredListener> listeners;

    void Add(Listener listener) { _added.Add(std::move(listener)); }
    void Remove(const Listener& listener) { _added.Remove(listener); }
    /// Removes the listeners that code has added, but not those of the template.
    void RemoveAll() { _added.RemoveAll(); }

    void Invoke(Args... args) {
        for (StoredListener& listener : listeners)
            Contain([&] { listener.Call({Boxed(args)...}); }, listener.target, "a listener");
        _added.InvokeContained(args...);
    }

    template <class Visitor>
    void VisitReferences(Visitor& visitor) {
        for (StoredListener& listener : listeners) listener.VisitReferences(visitor);
        _added.VisitReferences(visitor);
    }

private:
    Event<Args...> _added;
};

// Templates and tables know the types of controls' events by these names.
class ClickEvent : public ControlEvent<> {};
class BoolEvent : public ControlEvent<bool> {};
class IntEvent : public ControlEvent<int> {};
class FloatEvent : public ControlEvent<float> {};
class TextEvent : public ControlEvent<Text> {};
class VectorEvent : public ControlEvent<Vector2> {};

}  // namespace engine
