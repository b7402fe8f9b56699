#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ToggleGroup.h"

namespace engine {

/// A control that is on or off. Of the toggles in a group, one is on.
class Toggle : public Control, public IPointerClick {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    bool IsOn() const { return _isOn; }
    void SetIsOn(bool on);
    ToggleGroup* Group() const { return _group; }
    void SetGroup(ToggleGroup* group);
    /// The graphic that is visible only while the toggle is on.
    engine::Graphic* Mark() const { return _mark; }
    void SetMark(engine::Graphic* mark);

    BoolEvent ValueChanged;

    void OnPointerClick(const PointerEvent& event) override;

private:
    void ShowMark();

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    Ref<engine::Graphic> _mark;
};

}  // namespace engine
