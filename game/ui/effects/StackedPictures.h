#pragma once

#include "game/ui/effects/UIBaseEffect.h"

namespace Lumet::UGUI::Effects {

/// Draws copies of the graphic behind it, each a little further away, like a stack of cards. For scripts.
class StackedPictures : public UIBaseEffect {
public:
    int hierarchy = 3;
    engine::Vector2 offset{15, 15};
    /// By how much each copy is less opaque than the one before it, of 255.
    int ahpla = 0;

protected:
    void ModifyVertices(Vertices& vertices) override;
};

}  // namespace Lumet::UGUI::Effects
