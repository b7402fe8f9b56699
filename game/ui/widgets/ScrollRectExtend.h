#pragma once

#include "engine/maths/Ease.h"
#include "engine/ui/ScrollView.h"

class ScrollRectExtend {
public:
    /// Scrolls until the target, an element of the content, is in the middle of the view, shifted by the
    /// offset, or as near to it as the content's ends allow. A drag of the player ends that. Returns the
    /// scroll view.
    static engine::ScrollView* Move2TargetPosition(engine::ScrollView* scroll,
                                                   const engine::Rectangle* target, float SmoothTime,
                                                   const engine::Vector2& offset, engine::Ease ease);
};
