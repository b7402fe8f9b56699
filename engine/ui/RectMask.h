#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Cuts off whatever its descendants draw outside its rectangle; touches there miss them too.
class RectMask : public Component {
public:
    void OnEnabled() override { Rectangle::Of(*this).Announce(&Rectangle::Neighbours::mask, this); }
    void OnDisabled() override { Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::mask, this); }
};

}  // namespace engine
