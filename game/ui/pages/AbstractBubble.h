#pragma once

#include "engine/input/DragRecognizer.h"
#include "engine/input/TapRecognizer.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/pages/AbstractPage.h"

/// The side of the tapped element on which a bubble stands; None leaves the choice to the bubble.
enum class BubbleDirection { Left, Bottom, Right, Top, None };

/// A small page beside the element that was tapped. The next tap or drag closes it, but for taps on buttons
/// with a BubbleFlag. Each kind of bubble fills itself in OnRefreshInFact and calls SetFinalPos there.
class AbstractBubble : public AbstractPage {
public:
    engine::Ref<engine::Rectangle> Body;
    /// The arrow is drawn pointing to the left.
    engine::Ref<engine::Rectangle> Arrow;
    /// The pivot moves to the side that faces the element.
    bool changePivot = false;

    /// Whether only a call closes the bubble, and no tap.
    void IgnoreGesture(bool ignore) { _ignoresGestures = ignore; }
    void CustomHide(bool playAni) { Hide(); }

    void OnTap(engine::TapGesture* gesture) { OnGesture(); }
    void OnDrag(engine::DragGesture* gesture) { OnGesture(); }

protected:
    void OnCreate() override;
    void OnRefresh() override;
    void OnBringIn() override;
    void OnDismiss() override;
    virtual void OnRefreshInFact() = 0;

    /// Places it beside an element of this size, whose middle is there in the world.
    void SetFinalPos(const engine::Vector3& pos, const engine::Vector2& size, BubbleDirection direction);

    engine::Ref<engine::Rectangle> _rect;
    // The values that the template has.
    engine::Vector2 bodyOriginSize;
    engine::Vector2 bodyOriginAnchorPos;

private:
    void OnGesture();
    BubbleDirection RoomySide() const;
    void PointArrow(const engine::Vector2& side);
    void StayOnScreen(const engine::Vector2& side);

    bool _ignoresGestures = false;
    engine::Ref<engine::SceneObject> _opener;  // the last tapped element with a BubbleFlag
};
