/*
 * Moves and turns scene objects to follow model values, in their own space or the world's as
 * `Space` says. The polling bindings also read the object back through GetValue, which must use
 * the same space as the setter.
 */
#include "game/ui/binding/SceneBindings.h"

using namespace engine;

namespace {

void Place(SceneObject* object, const Vector3& position, Space space) {
    space == Space::Own ? object->SetLocalPosition(position) : object->SetPosition(position);
}

}  // namespace

void ActivePositionBinding::ApplyNewValue(bool value) {
    Place(Object(), value ? ActivePosition : DeactivePosition, Space);
}

void IndexActivePositionBinding::ApplyNewValue(int index) {
    // An index without an entry leaves the object where it is.
    if (const Vector3* position = EntryOf(Positions, index)) Place(Object(), *position, Space);
}

Vector3 PositionBinding::GetValue() {
    return Space == Space::Own ? Object()->LocalPosition() : Object()->Position();
}
// With Scale 3 and Offset 1, a value of 2 is placed at 7.
void PositionBinding::ApplyNewPollingValue(Vector3 value) { Place(Object(), value * Scale + Offset, Space); }

Vector3 RotationBinding::GetValue() {
    return Space == Space::Own ? Object()->LocalAngles() : Object()->Angles();
}
void RotationBinding::ApplyNewPollingValue(Vector3 degrees) {
    Space == Space::Own ? Object()->SetLocalAngles(degrees) : Object()->SetAngles(degrees);
}
