#include "engine/ui/Selection.h"

#include "engine/core/Log.h"
#include "engine/ui/Control.h"

namespace engine {

namespace {
Ref<SceneObject> current;

Control* ControlOf(SceneObject* object) { return object ? object->Get<Control>() : nullptr; }
}  // namespace

SceneObject* Selection::Current() { return current; }

void Selection::Set(SceneObject* object) {
    if (current == object) return;
    Control* last = ControlOf(current);
    current = object;
    if (last) Contain([&] { last->OnDeselected(); }, last);
    if (Control* next = ControlOf(current)) Contain([&] { next->OnSelected(); }, next);
}

}  // namespace engine
