#pragma once

#include "engine/ui/LayoutGroup.h"
#include "game/common/MonoSingleton.h"

/// The part of the screen in which gestures count in the hangar.
class FingerRect : public MonoSingleton<FingerRect> {
public:
    /// What is left out at the screen's edges, in pixels.
    engine::Padding Padding;

    bool Contains(const engine::Vector2& screenPos) const;

protected:
    void Construct() override {}
    void Release() override {}
};
