#pragma once

#include "engine/maths/Ease.h"
#include "engine/scene/Routine.h"
#include "engine/ui/ScrollView.h"

class ScrollRectExtend {
public:
    /// Scrolls to a normalised position. A drag of the player ends that.
    static void MoveTo(engine::ScrollView* scroll, const engine::Vector2& position, float SmoothTime,
                       engine::Ease ease);
    /// Scrolls until the target, an element of the content, is in the middle of the view, shifted by the
    /// offset, or as near to it as the content's ends allow. The content may have been filled just now. A
    /// drag of the player ends that. Returns the scroll view.
    static engine::ScrollView* Move2TargetPosition(engine::ScrollView* scroll,
                                                   const engine::Rectangle* target, float SmoothTime,
                                                   const engine::Vector2& offset, engine::Ease ease);
    /// Scrolls until a section of the content is at the top. The content may get its size in this frame.
    static engine::Routine ShowSection(engine::Ref<engine::ScrollView> scroll,
                                       engine::Ref<engine::Rectangle> section);
};
