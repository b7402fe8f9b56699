/*
 * Makes the group known to its rectangle while it is enabled, and lets the controls below refresh
 * their look when the group's effect on them changes.
 */
#include "engine/ui/GroupOpacity.h"

#include "engine/ui/Control.h"

namespace engine {

void GroupOpacity::OnEnabled() {
    Rectangle::Of(*this).Announce(&Rectangle::Neighbours::opacity, this);
    // A group that leaves its controls usable changes nothing for them by appearing, so they
    // needn't be told.
    if (!_interactable) TellControls();
}

void GroupOpacity::OnDisabled() {
    Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::opacity, this);
    if (!_interactable) TellControls();
}

void GroupOpacity::SetInteractable(bool interactable) {
    if (_interactable == interactable) return;
    _interactable = interactable;
    TellControls();
}

void GroupOpacity::TellControls() {
    for (Control* control : Object()->GetAllInChildren<Control>()) control->RefreshLook();
}

}  // namespace engine
