/*
 * Remembers one selected object for the whole program and tells the controls of the old and the
 * new one when it changes.
 */
#include "engine/ui/Selection.h"

#include "engine/core/Log.h"
#include "engine/ui/Control.h"

namespace engine {

namespace {
Ref<SceneObject> selected;

Control* ControlOf(SceneObject* object) { return object ? object->Get<Control>() : nullptr; }
}  // namespace

SceneObject* Selection::Current() { return selected; }

void Selection::Set(SceneObject* object) {
    if (selected == object) return;
    Control* last = ControlOf(selected);
    // Changed before the callbacks, so OnDeselected already sees the new selection.
    selected = object;
    if (last) Contain([&] { last->OnDeselected(); }, last);
    if (Control* next = ControlOf(selected)) Contain([&] { next->OnSelected(); }, next);
}

}  // namespace engine
