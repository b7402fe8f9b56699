/*
 * Works out an element's place from anchors, pivot, anchored position and size delta whenever it
 * is asked, climbing to the parents for their sizes instead of storing results. The setters change
 * these values and mark the object as moved; a new size delta or a change of children can also
 * mark a layout group. As its object's Placement, the rectangle translates between local positions
 * and anchored ones.
 */
#include "engine/ui/Rectangle.h"

#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

Rectangle* Rectangle::Create(std::string_view name, SceneObject* parent) {
    return SceneObject::Create(name, parent)->Add<Rectangle>();
}

// Every placement is a Rectangle, so the cast is safe.
Rectangle* Rectangle::Of(const SceneObject* object) {
    return object ? static_cast<Rectangle*>(object->OwnPlacement()) : nullptr;
}

Rectangle& Rectangle::Of(const Component& component) {
    Rectangle* rectangle = Of(component.Object());
    return rectangle ? *rectangle : *component.Object()->Add<Rectangle>();
}

void Rectangle::OnAttached() { Object()->SetPlacement(this); }
void Rectangle::OnDestroyed() {
    // Another placement may have taken over in the meantime, and that one must stay.
    if (Object()->OwnPlacement() == this) Object()->SetPlacement(nullptr);
}

void Rectangle::SetAnchorMin(const Vector2& anchor) { SetAnchors(anchor, _anchorMax); }
void Rectangle::SetAnchorMax(const Vector2& anchor) { SetAnchors(_anchorMin, anchor); }
void Rectangle::SetAnchors(const Vector2& min, const Vector2& max) {
    _anchorMin = min;
    _anchorMax = max;
    Object()->MarkMoved();
}

void Rectangle::SetPivot(const Vector2& pivot) {
    _pivot = pivot;
    Object()->MarkMoved();
}

void Rectangle::SetAnchoredPosition(const Vector2& position) {
    _anchoredPosition = position;
    Object()->MarkMoved();
}

// A group that does not control its children's sizes has to move them now.
void Rectangle::SetSizeDelta(const Vector2& size) {
    if (size == _sizeDelta) return;
    _sizeDelta = size;
    Object()->MarkMoved();
    Rectangle* parent = Parent();
    // While a layout pass runs, size changes don't mark the group again.
    if (parent && parent->_beside.group && !Layout::IsRunning()) Layout::Mark(*parent);
}

void Rectangle::SetDepth(float depth) {
    _depth = depth;
    Object()->MarkMoved();
}

void Rectangle::SetOffsetMin(const Vector2& offset) {
    const Vector2 way = offset - OffsetMin();
    // Only the lower left corner moves. With position 0, size 100 and pivot 0.5, changing the
    // offset from -50 to -30 gives position 10 and size 80, so the upper edge stays at 50.
    SetAnchoredPosition(_anchoredPosition + way * (Vector2::One - _pivot));
    SetSizeDelta(_sizeDelta - way);
}

void Rectangle::SetOffsetMax(const Vector2& offset) {
    const Vector2 way = offset - OffsetMax();
    SetAnchoredPosition(_anchoredPosition + way * _pivot);
    SetSizeDelta(_sizeDelta + way);
}

Vector2 Rectangle::Size() const {
    const Vector2 span = _anchorMax - _anchorMin;
    // With the anchors at one point the parent's size has no influence, so the climb ends here.
    // Otherwise a parent 400 wide, anchors 0 and 1 and a delta of -20 give 380.
    if (span.x == 0 && span.y == 0) return _sizeDelta;
    const Rectangle* parent = Parent();
    return parent ? parent->Size() * span + _sizeDelta : _sizeDelta;
}

void Rectangle::SetSize(LayoutAxis axis, float size) {
    const Rectangle* parent = Parent();
    // The space between the anchors already counts towards the size. If it is 200, a size of 250
    // is stored as a delta of 50.
    const float space = parent ? Along(parent->Size() * (_anchorMax - _anchorMin), axis) : 0;
    Vector2 delta = _sizeDelta;
    Along(delta, axis) = size - space;
    SetSizeDelta(delta);
}

void Rectangle::PlaceFromEdge(LayoutAxis axis, float distance, float size) {
    const bool isTop = axis == LayoutAxis::Vertical;
    Along(_anchorMin, axis) = Along(_anchorMax, axis) = isTop ? 1 : 0;
    Along(_sizeDelta, axis) = size;
    const float pivot = Along(_pivot, axis);
    // The vertical axis points up, so distances from the top count downwards. Distance 10, size 40
    // and pivot 0.5 place the pivot at -30 from the top, or at 30 from the left edge.
    Along(_anchoredPosition, axis) = isTop ? -distance - size * (1 - pivot) : distance + size * pivot;
    Object()->MarkMoved();
}

Rect Rectangle::LocalRect() const {
    const Vector2 size = Size();
    return {-_pivot.x * size.x, -_pivot.y * size.y, size.x, size.y};
}

std::array<Vector3, 4> Rectangle::WorldCorners() const {
    const Rect area = LocalRect();
    const Matrix4& toWorld = Object()->ToWorld();
    return {toWorld.Point({area.x, area.y, 0}), toWorld.Point({area.x, area.Top(), 0}),
            toWorld.Point({area.Right(), area.Top(), 0}), toWorld.Point({area.Right(), area.y, 0})};
}

std::optional<Vector2> Rectangle::PointAt(const Vector2& screenPoint, const Camera* camera) const {
    // Without a camera, screen units are taken as world units, and the line of sight runs straight
    // along the z axis.
    const auto at = [&](float distance) {
        const Vector3 point(screenPoint.x, screenPoint.y, distance);
        return camera ? camera->ScreenToWorld(point) : point;
    };
    const Vector3 near = at(camera ? camera->nearPlane : 0);
    const Vector3 way = at(camera ? camera->farPlane : 1) - near;

    // The point where the line of sight meets the plane. There is none for an element that is scaled to
    // nothing, or seen from its edge.
    const Matrix4& toWorld = Object()->ToWorld();
    const Vector3 right = toWorld.Direction(Vector3::Right), up = toWorld.Direction(Vector3::Up);
    const Vector3 across = Vector3::Cross(right, up);
    const float slope = Vector3::Dot(across, way);
    if (slope == 0) return std::nullopt;
    const float fraction = Vector3::Dot(across, toWorld.Position() - near) / slope;
    // With a camera, what lies before its near plane isn't seen. Without one, a negative fraction
    // is fine, so elements at a negative depth can still be hit.
    if (camera && fraction < 0) return std::nullopt;
    const Vector3 point = near + way * fraction - toWorld.Position();
    // Splits the point into shares of right and up, which also works when these are scaled or not
    // at right angles. With right (2, 0, 0), up (0, 2, 0) and the point (6, 4, 0), the result is
    // (3, 2).
    return Vector2(Vector3::Dot(Vector3::Cross(point, up), across),
                   Vector3::Dot(Vector3::Cross(right, point), across)) /
           Vector3::Dot(across, across);
}

bool Rectangle::Contains(const Vector2& screenPoint, const Camera* camera) const {
    const auto point = PointAt(screenPoint, camera);
    return point && LocalRect().Contains(*point);
}

Vector2 Rectangle::AnchorPoint() const {
    const Rectangle* parent = Parent();
    if (!parent) return {};
    const Rect area = parent->LocalRect();
    // The pivot also picks the spot between the anchors. In a parent that spans -200 to 200,
    // anchors 0.25 and 0.75 give -100 for pivot 0 and 0 for pivot 0.5.
    return area.Position() + area.Size() * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

Vector3 Rectangle::LocalPosition() const {
    const Vector2 place = AnchorPoint() + _anchoredPosition;
    return {place.x, place.y, _depth};
}

void Rectangle::SetLocalPosition(const Vector3& position) {
    // The inverse of LocalPosition: anchors, pivot and size stay, and only the anchored position
    // and the depth take up the change.
    _anchoredPosition = Vector2(position.x, position.y) - AnchorPoint();
    _depth = position.z;
}

void Rectangle::OnChildrenChanged() {
    Canvas::MarkTreeChanged();
    if (_beside.group) Layout::Mark(*this);
}

void Rectangle::OnNeighbourChanged() { Canvas::MarkTreeChanged(); }

}  // namespace engine
