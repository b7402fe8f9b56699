/*
 * Connects the pointer events of a trigger with the handlers that tint the graphic, from the start
 * of the component until its destruction.
 */
#include "game/ui/widgets/UGUIEventTriggerMate.h"

using namespace engine;

void UGUIEventTriggerMate::Start() {
    if (!trigger) trigger = Object()->Get<EventTrigger>();
    if (!graphic) graphic = Object()->Get<Graphic>();
    if (!trigger) return;
    for (TriggerEntry& entry : trigger->entries) {
        if (entry.kind == TriggerKind::PointerDown)
            entry.Happened.Add({this, &UGUIEventTriggerMate::OnPressed});
        if (entry.kind == TriggerKind::PointerUp)
            entry.Happened.Add({this, &UGUIEventTriggerMate::OnReleased});
    }
}

// The trigger may belong to another object and live longer, so it must not keep handlers of a
// destroyed component.
void UGUIEventTriggerMate::OnDestroyed() {
    if (!trigger) return;
    for (TriggerEntry& entry : trigger->entries) {
        entry.Happened.Remove({this, &UGUIEventTriggerMate::OnPressed});
        entry.Happened.Remove({this, &UGUIEventTriggerMate::OnReleased});
    }
}
