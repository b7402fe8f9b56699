#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Makes the mouse a stick while its right button is held: hidden, it pushes Input::KeyPush() however far it
/// goes, and its left button is a key. As for a KeyFinger, nothing may lie over this element.
class MouseStick : public Component {
public:
    void Update() override;
    void OnDisabled() override;
};

}  // namespace engine
