/*
 * Keeps an on/off state, shows it through the mark and settles it with the group. Clicks go
 * through SetIsOn, where the group may refuse turning off.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/Graphic.h"

namespace engine {

void Toggle::OnEnabled() {
    Control::OnEnabled();
    if (_group) _group->Enter(*this);
    ShowMark();
}

void Toggle::OnDisabled() {
    if (_group) _group->Leave(*this);
    Control::OnDisabled();
}

void Toggle::SetIsOn(bool on) {
    if (_isOn == on || (!on && _group && !_group->CanTurnOff(*this))) return;
    // Must be set before TurnOthersOff: the others ask CanTurnOff, which lets them go only because
    // this toggle is already on.
    _isOn = on;
    ShowMark();
    if (on && _group) _group->TurnOthersOff(*this);
    ValueChanged.Invoke(on);
}

void Toggle::SetGroup(ToggleGroup* group) {
    if (_group) _group->Leave(*this);
    _group = group;
    // A toggle that is not running enters later, in OnEnabled.
    if (_group && IsRunning()) _group->Enter(*this);
}

void Toggle::SetMark(engine::Graphic* mark) {
    _mark = mark;
    ShowMark();
}

void Toggle::OnPointerClick(const PointerEvent& event) {
    if (IsInteractable()) SetIsOn(!_isOn);
}

void Toggle::ShowMark() {
    if (_mark) _mark->SetCulled(!_isOn);
}

}  // namespace engine
