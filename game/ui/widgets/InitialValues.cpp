/*
 * Each PutBack writes the component's stored value to its object, whatever an animation has left
 * there.
 */
#include "game/ui/widgets/InitialValues.h"

#include "engine/ui/GroupOpacity.h"

using namespace engine;

void SetInitAlpha::PutBack() {
    // An object without a group is left alone.
    if (auto* group = Object()->Get<GroupOpacity>()) group->SetOpacity(alpha);
}
void SetInitLocalPosition::PutBack() { Object()->SetLocalPosition(localPotion); }
void SetInitScale::PutBack() { Object()->SetLocalScale(initScale); }
