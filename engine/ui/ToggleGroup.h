#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {

class Toggle;

/// A group of toggles, of which at most one is on.
class ToggleGroup : public Component {
public:
    /// Whether the player can turn off the one that is on.
    bool allowsNone = false;

    Toggle* Active() const;

private:
    friend class Toggle;

    void Enter(Toggle& toggle);
    void Leave(Toggle& toggle);
    bool CanTurnOff(const Toggle& toggle) const;
    void TurnOthersOff(const Toggle& toggle);

    std::vector<Ref<Toggle>> _toggles;
};

}  // namespace engine
