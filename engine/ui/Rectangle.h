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

/// The place of a UI element: its edges hang on anchors, which are fractions of the parent's rectangle. What
/// it answers is right at any time, without a layout pass. Every element needs one, before its other
/// components.
class Rectangle : public Component, public Placement {
public:
    /// A new object with a rectangle, for elements made by code.
    static Rectangle* Create(std::string_view name, SceneObject* parent = nullptr);
    /// The rectangle of an object; none for objects outside the UI.
    static Rectangle* Of(const SceneObject* object);
    /// The rectangle beside a component that cannot do without: it is added when it is missing.
    static Rectangle& Of(const Component& component);

    void OnAttached() override;
    void OnDestroyed() override;

    const Vector2& AnchorMin() const { return _anchorMin; }
    void SetAnchorMin(const Vector2& anchor);
    const Vector2& AnchorMax() const { return _anchorMax; }
    void SetAnchorMax(const Vector2& anchor);
    void SetAnchors(const Vector2& min, const Vector2& max);
    /// The point that lies at the object's position and that it turns about, from 0 to 1 within it.
    const Vector2& Pivot() const { return _pivot; }
    void SetPivot(const Vector2& pivot);

    /// The way from the anchors to the pivot.
    const Vector2& AnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(const Vector2& position);
    /// How much larger it is than the space between its anchors: with anchors in one point, its size.
    const Vector2& SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(const Vector2& size);
    /// How far it lies behind the canvas's plane.
    float Depth() const { return _depth; }
    void SetDepth(float depth);

    /// The ways from the lower anchor to the left bottom corner, and from the upper one to the
    /// right top corner.
    Vector2 OffsetMin() const { return _anchoredPosition - _sizeDelta * _pivot; }
    void SetOffsetMin(const Vector2& offset);
    Vector2 OffsetMax() const { return _anchoredPosition + _sizeDelta * (Vector2::One - _pivot); }
    void SetOffsetMax(const Vector2& offset);

    Vector2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    /// Changes its size along one axis and leaves the anchors where they are.
    void SetSize(LayoutAxis axis, float size);
    /// Hangs it on the parent's left or top edge, at this distance.
    void PlaceFromEdge(LayoutAxis axis, float distance, float size);

    /// The rectangle in its own units, which count from the pivot.
    Rect LocalRect() const;
    /// In the order bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> WorldCorners() const;
    /// Where a point of the screen falls on its plane, in local units; none when it misses the plane. The
    /// camera is the canvas's, if it has one.
    std::optional<Vector2> PointAt(const Vector2& screenPoint, const Camera* camera) const;
    bool Contains(const Vector2& screenPoint, const Camera* camera) const;

    Rectangle* Parent() const { return Of(Object()->Parent()); }

    Vector3 LocalPosition() const override;
    void SetLocalPosition(const Vector3& position) override;
    void OnChildrenChanged() override;

    /// The running components beside it that canvas and layout ask for.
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
    /// The neighbours announce themselves here while they run.
    template <class T>
    void Announce(T* Neighbours::*place, T* component) {
        _beside.*place = component;
        OnNeighbourChanged();
    }
    template <class T>
    void Withdraw(T* Neighbours::*place, T* component) {
        if (_beside.*place == component) Announce<T>(place, nullptr);
    }

private:
    void OnNeighbourChanged();
    /// The point of the parent that the anchored position starts from.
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
