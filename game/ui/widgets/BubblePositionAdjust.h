#pragma once

#include "engine/ui/LayoutGroup.h"

/// Keeps a bubble's background on the screen, while its arrow stays with what was tapped.
class BubblePositionAdjust : public engine::Component {
public:
    engine::Ref<engine::Rectangle> BKG;
    /// The space that stays free at the screen's edges, in canvas units.
    engine::Padding Padding;
    /// Whether the background moves up and down, or to the sides.
    bool isVertical = true;

    void OnCreated() override;
    void LateUpdate() override;

private:
    /// How far the background must move from its place in the template.
    float WayIn(const engine::Rectangle& screen, engine::LayoutAxis axis, float moved) const;

    engine::Vector2 _originalPosition;
};
