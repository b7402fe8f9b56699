#pragma once

#include "engine/ui/LayoutGroup.h"
#include "game/common/MonoSingleton.h"

/// The part of the screen in which gestures count in the hangar.
class FingerRect : public MonoSingleton<FingerRect> {
public:
    /// The space at the screen's edges that does not belong to it, in pixels.
    engine::Padding Padding;

    bool Contains(const engine::Vector2& screenPos) const;

protected:
    void Construct() override {}
};
