#pragma once

#include "engine/input/DragRecognizer.h"
#include "engine/input/TapRecognizer.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/pages/AbstractPage.h"

/// The side of the tapped element on which a bubble stands. With None the bubble chooses.
enum class BubbleDirection { Left, Bottom, Right, Top, None };

/// A small page beside the element that was tapped. The next tap or drag closes it, except taps on buttons
/// with a BubbleFlag. Subclasses fill the bubble in OnRefreshInFact and call SetFinalPos there.
class AbstractBubble : public AbstractPage {
public:
    engine::Ref<engine::Rectangle> Body;
    /// The arrow's picture must point to the left.
    engine::Ref<engine::Rectangle> Arrow;
    /// Whether the pivot moves to the side that faces the element.
    bool changePivot = false;

    /// When true, only a call closes the bubble, and no tap.
    void IgnoreGesture(bool ignore) { _ignoresGestures = ignore; }
    void CustomHide(bool playAni) { HideOnceShown(); }

    void OnTap(engine::TapGesture* gesture) { OnGesture(); }
    void OnDrag(engine::DragGesture* gesture) { OnGesture(); }

protected:
    void OnCreate() override;
    void OnRefresh() override;
    void OnBringIn() override;
    void OnDismiss() override;
    virtual void OnRefreshInFact() = 0;

    /// Places the bubble beside an element with this size, and its middle at this place in the world.
    void SetFinalPos(const engine::Vector3& pos, const engine::Vector2& size, BubbleDirection direction);

    engine::Ref<engine::Rectangle> _rect;
    // These are the template's values.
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
