#pragma once

#include "engine/ui/ScrollBar.h"

namespace engine {

/// What happens at the ends of the content: nothing stops it, it springs back, or it stops there.
enum class ScrollLimit { None, Elastic, Hard };

/// Lets the player drag its content within a viewport, which usually has a mask. Whenever the view is shown
/// again, the content is at its beginning.
class ScrollView : public Component, public IBeginDrag, public IDrag, public IEndDrag {
public:
    void OnCreated() override;
    void Start() override;
    void OnEnabled() override;
    void LateUpdate() override;
    void OnDisabled() override;

    Ref<Rectangle> content;   // must be below the viewport
    Ref<Rectangle> viewport;  // by default the view's own rectangle
    bool horizontal = true;
    bool vertical = true;
    ScrollLimit limit = ScrollLimit::Elastic;
    /// The seconds that the content needs to spring back.
    float elasticity = 0.1f;
    /// Whether the content goes on moving when the finger is lifted. In each second it then keeps the share
    /// `deceleration` of its speed.
    bool hasInertia = true;
    float deceleration = 0.135f;
    /// By which share of the view a notch of the wheel moves the content.
    float wheelStep = 0.2f;
    Ref<ScrollBar> horizontalBar;
    Ref<ScrollBar> verticalBar;

    /// (0, 0) shows the left bottom end of the content, (1, 1) the right top one.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(const Vector2& position);
    float HorizontalPosition() const { return NormalizedPosition().x; }
    void SetHorizontalPosition(float position) { SetPositionAlong(LayoutAxis::Horizontal, position); }
    float VerticalPosition() const { return NormalizedPosition().y; }
    void SetVerticalPosition(float position) { SetPositionAlong(LayoutAxis::Vertical, position); }

    /// The content's speed in units a second, which is measured while the player drags it.
    const Vector2& Velocity() const { return _velocity; }
    void SetVelocity(const Vector2& velocity) { _velocity = velocity; }
    void StopMovement() { _velocity = {}; }
    bool IsDragging() const { return _isDragging; }

    /// Called with the normalised position when that has changed, whoever has moved the content: once a
    /// frame, after all updates.
    VectorEvent ValueChanged;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    virtual void OnWheel(float notches);

private:
    const Rectangle& Window() const;
    /// The content's area in the viewport's units. When it is smaller than the viewport, it counts as equally
    /// large, and is aligned by its pivot.
    Rect ContentArea() const;
    float PositionAlong(LayoutAxis axis) const;
    void SetPositionAlong(LayoutAxis axis, float position);
    bool CanMove(LayoutAxis axis) const { return axis == LayoutAxis::Horizontal ? horizontal : vertical; }
    /// How far the content must move back to fill the viewport again.
    Vector2 Excess() const;
    void MoveContent(const Vector2& position);
    void Glide(float seconds);
    void GlideAlong(LayoutAxis axis, float seconds, float excess, Vector2& position);
    void MeasureVelocity(float seconds);
    void RefreshBars();
    void ScrollTo(LayoutAxis axis, float position);

    Vector2 _velocity;
    bool _isDragging = false;
    int _finger = 0;  // the finger that drags; others are ignored
    bool _isTellingBars = false;
    Vector2 _pointerStart;
    Vector2 _contentStart;
    Vector2 _lastPosition;
    std::optional<Vector2> _beginning;  // where the content was first
    Rect _lastArea;
    Rect _lastWindow;
};

}  // namespace engine
