/*
 * Keeps the list of running toggles and turns the others off when one goes on. Toggle calls in
 * here, and TurnOthersOff calls back into SetIsOn.
 */
#include "engine/ui/ToggleGroup.h"

#include "engine/ui/Toggle.h"

namespace engine {

Toggle* ToggleGroup::Active() const {
    for (const auto& toggle : _toggles)
        if (toggle && toggle->IsOn()) return toggle;
    return nullptr;
}

void ToggleGroup::Enter(Toggle& toggle) {
    // Joins the list first, so that CanTurnOff finds this toggle on when the others are turned
    // off.
    _toggles.push_back(&toggle);
    if (toggle.IsOn()) TurnOthersOff(toggle);
}

void ToggleGroup::Leave(Toggle& toggle) { std::erase(_toggles, Ref<Toggle>(&toggle)); }

bool ToggleGroup::CanTurnOff(const Toggle& toggle) const {
    if (allowsNone || !toggle.IsRunning()) return true;
    for (const auto& other : _toggles)
        if (other.Get() != &toggle && other->IsOn()) return true;
    return false;
}

void ToggleGroup::TurnOthersOff(const Toggle& toggle) {
    // Iterates over a copy, since ValueChanged handlers may make toggles enter or leave.
    for (const auto& other : std::vector(_toggles))
        if (other && other.Get() != &toggle) other->SetIsOn(false);
}

}  // namespace engine
