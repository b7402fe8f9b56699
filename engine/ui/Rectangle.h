#pragma once

#include <array>
#include <optional>

#include "engine/maths/Rect.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutAxis.h"

namespace engine {

class Camera;
class Graphic;
class GroupOpacity;
class HitTester;
class LayoutElement;
class LayoutGroup;
class RectMask;
class SizeFitter;

/// The place of a UI element: its edges have fixed distances from anchors, which are fractions of the
/// parent's rectangle. Its values are right at any time, without a layout pass. Every element needs one,
/// before its other components.
class Rectangle : public Component, public Placement {
public:
    /// Creates an object with a rectangle, for elements that code adds.
    static Rectangle* Create(std::string_view name, SceneObject* parent = nullptr);
    /// The rectangle of an object; none for objects outside the UI.
    static Rectangle* Of(const SceneObject* object);
    /// The rectangle of a component's object, which is added when it is missing.
    static Rectangle& Of(const Component& component);

    void OnAttached() override;
    void OnDestroyed() override;

    const Vector2& AnchorMin() const { return _anchorMin; }
    void SetAnchorMin(const Vector2& anchor);
    const Vector2& AnchorMax() const { return _anchorMax; }
    void SetAnchorMax(const Vector2& anchor);
    void SetAnchors(const Vector2& min, const Vector2& max);
    /// The point of the rectangle that lies at the object's position, and about which it turns: from 0 to 1.
    const Vector2& Pivot() const { return _pivot; }
    void SetPivot(const Vector2& pivot);

    /// The distance from the anchors to the pivot.
    const Vector2& AnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(const Vector2& position);
    /// How much larger the rectangle is than the space between its anchors. When these are one point, this is
    /// its size.
    const Vector2& SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(const Vector2& size);
    /// How far the element lies behind the canvas's plane.
    float Depth() const { return _depth; }
    void SetDepth(float depth);

    /// The distances from the lower anchor to the left bottom corner, and from the upper anchor to the right
    /// top corner.
    Vector2 OffsetMin() const { return _anchoredPosition - _sizeDelta * _pivot; }
    void SetOffsetMin(const Vector2& offset);
    Vector2 OffsetMax() const { return _anchoredPosition + _sizeDelta * (Vector2::One - _pivot); }
    void SetOffsetMax(const Vector2& offset);

    Vector2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    /// Changes the size along one axis, without changing the anchors.
    void SetSize(LayoutAxis axis, float size);
    /// Anchors the rectangle to the parent's left or top edge, at this distance.
    void PlaceFromEdge(LayoutAxis axis, float distance, float size);

    /// The rectangle in its own units, which begin at the pivot.
    Rect LocalRect() const;
    /// The corners in the order bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> WorldCorners() const;
    /// The point of the element's plane that is seen at a point of the screen, in local units; none when
    /// there is none. The camera is that of the canvas, if it has one.
    std::optional<Vector2> PointAt(const Vector2& screenPoint, const Camera* camera) const;
    bool Contains(const Vector2& screenPoint, const Camera* camera) const;

    Rectangle* Parent() const { return Of(Object()->Parent()); }

    Vector3 LocalPosition() const override;
    void SetLocalPosition(const Vector3& position) override;
    void OnChildrenChanged() override;

    /// The active components of the same object that canvas and layout ask for.
    struct Neighbours {
        Graphic* graphic = nullptr;
        RectMask* mask = nullptr;
        GroupOpacity* opacity = nullptr;
        HitTester* hitTester = nullptr;
        LayoutGroup* group = nullptr;
        LayoutElement* element = nullptr;
        SizeFitter* fitter = nullptr;
    };
    const Neighbours& Beside() const { return _beside; }
    /// These components register themselves here while they are active.
    template <class T>
    void Announce(T* Neighbours::* place, T* component) {
        _beside.*place = component;
        OnNeighbourChanged();
    }
    template <class T>
    void Withdraw(T* Neighbours::* place, T* component) {
        if (_beside.*place == component) Announce<T>(place, nullptr);
    }

private:
    void OnNeighbourChanged();
    /// The point of the parent from which the anchored position counts.
    Vector2 AnchorPoint() const;

    Vector2 _anchorMin = {0.5f, 0.5f};
    Vector2 _anchorMax = {0.5f, 0.5f};
    Vector2 _pivot = {0.5f, 0.5f};
    Vector2 _anchoredPosition;
    Vector2 _sizeDelta = {100, 100};
    float _depth = 0;
    Neighbours _beside;
};

}  // namespace engine
