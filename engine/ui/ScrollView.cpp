/*
 * Moves a content rectangle behind a window by finger, wheel, bars and inertia. The drag handlers
 * move the content at once; LateUpdate lets it glide when no finger drags, or else measures the
 * speed for a later glide, and then tells bars and listeners if the content's area or the window
 * has changed. Both are compared in the window's units: ContentArea gives the content's extent
 * there, and Excess the way back to the limits.
 */
#include "engine/ui/ScrollView.h"

#include "engine/scene/Time.h"
#include "engine/ui/ScrollBar.h"

namespace engine {

namespace {
/// Below this speed the content counts as resting, in units a second.
constexpr float Rest = 1;
/// The way back ends at this distance from the end, in units.
constexpr float Near = 0.1f;

/// The distance that the content moves beyond its end. It follows the finger less and less.
float Stretched(float excess, float room) {
    // The result nears room but never reaches it: with room 200, an excess of 100 gives about 43.
    const float way = std::abs(excess);
    return std::copysign((1 - 1 / (way * 0.55f / room + 1)) * room, excess);
}

/// The pose of an object relative to one above it. It is not computed by way of the world, where a page that
/// grows from nothing has no size yet.
Matrix4 PoseWithin(const SceneObject& outer, const SceneObject* inner) {
    Matrix4 pose;
    for (; inner && inner != &outer; inner = inner->Parent())
        pose = Matrix4::TRS(inner->LocalPosition(), inner->LocalRotation(), inner->LocalScale()) * pose;
    return pose;
}
}  // namespace

void ScrollView::OnCreated() {
    if (horizontalBar)
        horizontalBar->ValueChanged.Add(
            {this, [this](float value) { ScrollTo(LayoutAxis::Horizontal, value); }});
    if (verticalBar)
        verticalBar->ValueChanged.Add({this, [this](float value) { ScrollTo(LayoutAxis::Vertical, value); }});
}

void ScrollView::Start() {
    if (!content) return;
    _beginning = _lastPosition = content->AnchoredPosition();
    _lastArea = ContentArea();
    _lastWindow = Window().LocalRect();
    RefreshBars();
}

void ScrollView::OnEnabled() {
    // An enabled view goes back to the position that Start has recorded; before that, nothing
    // moves.
    if (_beginning && content) MoveContent(*_beginning);
}

void ScrollView::OnDisabled() {
    // Events pass over components that aren't running, so a view disabled during a drag may get no
    // OnEndDrag.
    _isDragging = false;
    _velocity = {};
}

const Rectangle& ScrollView::Window() const { return viewport ? *viewport : Rectangle::Of(*this); }

Rect ScrollView::ContentArea() const {
    const Matrix4 toWindow = PoseWithin(*Window().Object(), content->Object());
    const Rect own = content->LocalRect();
    const Vector3 low = toWindow.Point(own.Position()), high = toWindow.Point({own.Right(), own.Top(), 0});
    Vector2 start(low.x, low.y), size(high.x - low.x, high.y - low.y);
    for (LayoutAxis axis : {LayoutAxis::Horizontal, LayoutAxis::Vertical}) {
        // Content smaller than the window counts as if it filled it, and the pivot decides on
        // which side the missing space is added. With a window of 300, content of 200 and pivot 1,
        // the area begins 100 lower, so the limits hold the content at the upper end.
        const float missing = Along(Window().Size(), axis) - Along(size, axis);
        if (missing <= 0) continue;
        Along(start, axis) -= missing * Along(content->Pivot(), axis);
        Along(size, axis) += missing;
    }
    return {start.x, start.y, size.x, size.y};
}

// ---- the position

Vector2 ScrollView::NormalizedPosition() const {
    return {PositionAlong(LayoutAxis::Horizontal), PositionAlong(LayoutAxis::Vertical)};
}

void ScrollView::SetNormalizedPosition(const Vector2& position) {
    SetPositionAlong(LayoutAxis::Horizontal, position.x);
    SetPositionAlong(LayoutAxis::Vertical, position.y);
}

float ScrollView::PositionAlong(LayoutAxis axis) const {
    if (!content) return 0;
    const Rect area = ContentArea(), window = Window().LocalRect();
    const float hidden = Along(area.Size() - window.Size(), axis);
    const float before = Along(window.Position() - area.Position(), axis);
    // With content of 1000 in a window of 400, 600 are hidden; if 150 of them lie before the
    // window, the position is 0.25. When next to nothing is hidden, the division would be
    // meaningless. The result may leave 0 to 1 while the content is stretched beyond its end.
    return hidden > 0.01f ? before / hidden : before > 0 ? 1 : 0;
}

// Content that fits into the view stays where it is.
void ScrollView::SetPositionAlong(LayoutAxis axis, float position) {
    if (!content || !std::isfinite(position)) return;
    const Rect area = ContentArea(), window = Window().LocalRect();
    const float hidden = Along(area.Size() - window.Size(), axis);
    if (hidden <= 0.01f) return;
    // Moving the content forward lowers the part before the window by as much. With 600 hidden and
    // 150 before the window, position 0.5 asks for 300 there, so the content moves by -150.
    const float way = Along(window.Position() - area.Position(), axis) - position * hidden;
    if (std::abs(way) < 0.001f) return;
    Vector2 place = content->AnchoredPosition();
    Along(place, axis) += way;
    // Otherwise an earlier glide would carry the content away from the new place.
    Along(_velocity, axis) = 0;
    content->SetAnchoredPosition(place);
}

void ScrollView::ScrollTo(LayoutAxis axis, float position) {
    // RefreshBars sets the bars' values, and their ValueChanged comes back here. The bars clamp to
    // 0 and 1, so without this test stretched content would snap to its end.
    if (!_isTellingBars) SetPositionAlong(axis, position);
}

Vector2 ScrollView::Excess() const {
    Vector2 excess;
    if (limit == ScrollLimit::None) return excess;
    const Rect area = ContentArea(), window = Window().LocalRect();
    for (LayoutAxis axis : {LayoutAxis::Horizontal, LayoutAxis::Vertical}) {
        if (!CanMove(axis)) continue;
        const float before = Along(window.Position() - area.Position(), axis);
        const float after =
            Along(Vector2(window.Right(), window.Top()) - Vector2(area.Right(), area.Top()), axis);
        // This is the way to add to the content's position to close a gap at the lower or upper
        // edge. ContentArea is at least as large as the window, so there is a gap at one edge at
        // most.
        Along(excess, axis) = before < 0 ? before : after > 0 ? after : 0;
    }
    return excess;
}

void ScrollView::MoveContent(const Vector2& position) {
    Vector2 place = content->AnchoredPosition();
    if (horizontal) place.x = position.x;
    if (vertical) place.y = position.y;
    if (place != content->AnchoredPosition()) content->SetAnchoredPosition(place);
}

// ---- dragging

void ScrollView::OnBeginDrag(const PointerEvent& event) {
    // The first finger keeps the drag; others are ignored until it ends.
    if (!content || !IsRunning() || _isDragging) return;
    _isDragging = true;
    _finger = event.pointerId;
    _pointerStart = Window().PointAt(event.position, event.camera).value_or(Vector2());
    _contentStart = content->AnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    const auto point = Window().PointAt(event.position, event.camera);
    if (!_isDragging || event.pointerId != _finger || !content || !point) return;
    // Starts from the place at the beginning of the drag, not the present one, so the stretching
    // below doesn't add up from event to event.
    MoveContent(_contentStart + *point - _pointerStart);
    const Vector2 excess = Excess();
    if (excess == Vector2::Zero) return;
    // The content is first put back to its end and then, if elastic, let out again by the
    // shortened way. With any other limit it stops at the end.
    Vector2 place = content->AnchoredPosition() + excess;
    if (limit == ScrollLimit::Elastic) {
        const Vector2 room = Window().Size();
        if (excess.x != 0) place.x -= Stretched(excess.x, room.x);
        if (excess.y != 0) place.y -= Stretched(excess.y, room.y);
    }
    MoveContent(place);
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
    if (event.pointerId == _finger) _isDragging = false;
}

void ScrollView::OnWheel(float notches) {
    if (!content) return;
    const Vector2 step = notches * wheelStep * Window().Size();
    // The wheel moves a view sideways only if it can't move vertically.
    MoveContent(content->AnchoredPosition() + (vertical ? Vector2(0, -step.y) : Vector2(step.x, 0)));
    MoveContent(content->AnchoredPosition() + Excess());
}

// ---- every frame

void ScrollView::LateUpdate() {
    if (!content) return;
    // Unscaled time keeps the content gliding when the game's time is slowed or paused.
    const float seconds = Time::UnscaledDelta();
    if (!_isDragging) Glide(seconds);
    if (_isDragging && hasInertia) MeasureVelocity(seconds);
    _lastPosition = content->AnchoredPosition();
    const Rect area = ContentArea(), window = Window().LocalRect();
    if (area == _lastArea && window == _lastWindow) return;
    _lastArea = area;
    _lastWindow = window;
    RefreshBars();
    ValueChanged.Invoke(NormalizedPosition());
}

void ScrollView::Glide(float seconds) {
    const Vector2 excess = Excess();
    if (seconds <= 0 || (excess == Vector2::Zero && _velocity == Vector2::Zero)) return;
    Vector2 position = content->AnchoredPosition();
    GlideAlong(LayoutAxis::Horizontal, seconds, excess.x, position);
    GlideAlong(LayoutAxis::Vertical, seconds, excess.y, position);
    MoveContent(position);
    // Inertia may have carried the content past its end within this step.
    if (limit == ScrollLimit::Hard) MoveContent(content->AnchoredPosition() + Excess());
}

void ScrollView::GlideAlong(LayoutAxis axis, float seconds, float excess, Vector2& position) {
    float& speed = Along(_velocity, axis);
    float& place = Along(position, axis);
    if (excess != 0 && limit == ScrollLimit::Elastic) {
        // The pull back starts with the speed that the content already has, and it comes before
        // inertia. As it only creeps towards its goal at the end, the last bit is skipped.
        const float goal = place + excess;
        place = SmoothDamp(place, goal, speed, elasticity, seconds);
        if (std::abs(goal - place) > Near) return;
        place = goal;
        speed = 0;
    } else if (hasInertia) {
        // Deceleration is the share of the speed left after one second, whatever the frame rate:
        // 0.25 would leave half of it after half a second.
        speed *= std::pow(deceleration, seconds);
        if (std::abs(speed) < Rest) speed = 0;
        place += speed * seconds;
    } else {
        speed = 0;
    }
}

void ScrollView::MeasureVelocity(float seconds) {
    if (seconds <= 0) return;
    const Vector2 now = (content->AnchoredPosition() - _lastPosition) / seconds;
    // Blends in the newest speed by a share that depends on the time passed, about 63% after 0.1
    // seconds. A finger that rests before it lifts thus lets the speed fade, and the content isn't
    // thrown.
    _velocity = Vector2::Lerp(_velocity, now, 1 - std::exp(-10 * seconds));
}

void ScrollView::RefreshBars() {
    // Without any size yet, nothing is hidden.
    const Vector2 window = Window().Size(), area = ContentArea().Size();
    const Vector2 seen(area.x > 0 ? window.x / area.x : 1, area.y > 0 ? window.y / area.y : 1);
    _isTellingBars = true;
    if (horizontalBar) {
        horizontalBar->SetSize(seen.x);
        horizontalBar->SetValue(PositionAlong(LayoutAxis::Horizontal));
    }
    if (verticalBar) {
        verticalBar->SetSize(seen.y);
        verticalBar->SetValue(PositionAlong(LayoutAxis::Vertical));
    }
    _isTellingBars = false;
}

}  // namespace engine
