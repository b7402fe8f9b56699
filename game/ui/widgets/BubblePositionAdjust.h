#pragma once

#include "engine/ui/LayoutGroup.h"

/// Keeps a bubble's background on the screen, while its arrow stays with what was tapped.
class BubblePositionAdjust : public engine::Component {
public:
    engine::Ref<engine::Rectangle> BKG;
    /// What stays free at the screen's edges, in canvas units.
    engine::Padding Padding;
    /// Moves it up and down; otherwise to the sides.
    bool isVertical = true;

    void OnCreated() override;
    void LateUpdate() override;

private:
    /// By how much it must leave the place that the template gave it.
    float WayIn(const engine::Rectangle& screen, engine::LayoutAxis axis, float moved) const;

    engine::Vector2 _originalPosition;
};
