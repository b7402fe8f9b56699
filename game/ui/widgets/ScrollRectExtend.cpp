/*
 * Scrolls a view by tweening its normalised position. ShowSection waits for the layout and calls
 * Move2TargetPosition, which turns the distance to the target into an end position for MoveTo. The
 * tween belongs to the scroll view, so a new move or a drag can find and kill it.
 */
#include "game/ui/widgets/ScrollRectExtend.h"

#include "engine/tween/Tweens.h"
#include "engine/ui/Layout.h"
#include "game/ui/widgets/RectTransformExtend.h"

using namespace engine;

void ScrollRectExtend::MoveTo(ScrollView* scroll, const Vector2& position, float SmoothTime, Ease ease) {
    // Speed left from a drag would otherwise keep moving the content against the tween.
    scroll->StopMovement();
    Tweens::Kill(scroll);
    const auto show = [scroll](const Vector2& now) {
        if (scroll->IsDragging())
            Tweens::Kill(scroll);
        else
            scroll->SetNormalizedPosition(now);
    };
    Tween::Between(scroll, scroll->NormalizedPosition(), position, show, SmoothTime)
        ->SetEase(ease)
        ->SetRealTime();
}

ScrollView* ScrollRectExtend::Move2TargetPosition(ScrollView* scroll, const Rectangle* target,
                                                  float SmoothTime, const Vector2& offset, Ease ease) {
    // The places and sizes measured below are right only after the layout has run.
    Layout::RebuildNow(*scroll->content);
    const Rectangle& frame = Rectangle::Of(*scroll);
    const Rectangle& window = scroll->viewport ? *scroll->viewport : frame;
    const auto middleOf = [&](const Rectangle& part) {
        return RectTransformExtend::GetWorldPointInWidget(&frame,
                                                          RectTransformExtend::GetWidgetWorldPoint(&part));
    };
    const Vector3 way = middleOf(window) - middleOf(*target);
    // The normalised position runs from 0 to 1 over this hidden part. With content of 1000 in a
    // window of 400 it is 600, so a target 150 below the middle takes y from 1 to 1 - 150 / 600 =
    // 0.75.
    const Vector2 hidden = scroll->content->Size() - window.Size();
    const Vector2 now = scroll->NormalizedPosition();
    // Content that fits into the view stays where it is.
    const Vector2 end(hidden.x > 0 ? Clamp01(now.x - (way.x + offset.x) / hidden.x) : now.x,
                      hidden.y > 0 ? Clamp01(now.y - (way.y + offset.y) / hidden.y) : now.y);

    MoveTo(scroll, end, SmoothTime, ease);
    return scroll;
}

/// The section has its place once the layout has run.
Routine ScrollRectExtend::ShowSection(Ref<ScrollView> scroll, Ref<Rectangle> section) {
    constexpr float Margin = 20, ScrollTime = 0.5f;
    co_await EndOfFrame();
    co_await EndOfFrame();
    // A view of 600 and a section of 200 leave 360; shifted up by 180, the section's top is 20
    // below the view's.
    const float room = Rectangle::Of(*scroll).Height() - section->Height() - 2 * Margin;
    Move2TargetPosition(scroll, section, ScrollTime, {0, room / 2}, Ease::Linear);
}
