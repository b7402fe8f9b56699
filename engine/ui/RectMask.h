#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Clips everything that its descendants draw outside of its rectangle. They can't be touched there either.
class RectMask : public Component {
public:
    void OnEnabled() override { Rectangle::Of(*this).Announce(&Rectangle::Neighbours::mask, this); }
    void OnDisabled() override { Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::mask, this); }
};

}  // namespace engine
