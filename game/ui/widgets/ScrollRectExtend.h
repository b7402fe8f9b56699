#pragma once

#include "engine/maths/Ease.h"
#include "engine/ui/ScrollView.h"

class ScrollRectExtend {
public:
    /// Scrolls until the target, something in the content, is in the middle of what is seen, shifted by the
    /// offset, or as near to it as the content's ends let it. A finger that drags ends it. Answers the scroll
    /// view.
    static engine::ScrollView* Move2TargetPosition(engine::ScrollView* scroll,
                                                   const engine::Rectangle* target, float SmoothTime,
                                                   const engine::Vector2& offset, engine::Ease ease);
};
