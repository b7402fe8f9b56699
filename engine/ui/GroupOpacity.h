#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Sets the opacity of its object and everything below it, and can switch off all its controls together.
class GroupOpacity : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    float Opacity() const { return _opacity; }
    void SetOpacity(float opacity) { _opacity = opacity; }
    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable);
    /// When false, touches pass through the whole group.
    bool catchesInput = true;

private:
    void TellControls();

    float _opacity = 1;
    bool _interactable = true;
};

}  // namespace engine
