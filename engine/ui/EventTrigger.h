#pragma once

#include "engine/ui/ControlEvent.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

/// The last three tell a key that stands for a finger from fingers and the mouse.
enum class TriggerKind { PointerDown, PointerUp, PointerClick, FingerDown, KeyDown, KeyUp };

class PointerTriggerEvent : public ControlEvent<PointerEvent> {};

struct TriggerEntry {
    TriggerKind kind = TriggerKind::PointerDown;
    PointerTriggerEvent Happened;
};

/// Offers the events of pointers on its object to any listener, without being a control.
class EventTrigger : public Component, public IPointerDown, public IPointerUp, public IPointerClick {
public:
    std::vector<TriggerEntry> entries;

    void OnPointerDown(const PointerEvent& event) override {
        Tell(TriggerKind::PointerDown, event);
        Tell(event.IsOfKey() ? TriggerKind::KeyDown : TriggerKind::FingerDown, event);
    }
    void OnPointerUp(const PointerEvent& event) override {
        Tell(TriggerKind::PointerUp, event);
        if (event.IsOfKey()) Tell(TriggerKind::KeyUp, event);
    }
    void OnPointerClick(const PointerEvent& event) override { Tell(TriggerKind::PointerClick, event); }

private:
    void Tell(TriggerKind kind, const PointerEvent& event) {
        for (TriggerEntry& entry : entries)
            if (entry.kind == kind) entry.Happened.Invoke(event);
    }
};

}  // namespace engine
