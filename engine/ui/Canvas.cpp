/*
 * Fits canvases to the screen or a camera, flattens the scene tree below them into a list of
 * graphics, and derives both the draws and the hit tests from that list. RefreshAll goes through
 * the shown canvases: each collects its elements if the shared tree version has changed, refreshes
 * their meshes, then works out opacity and clipping per scope and fills its draws. Scopes form a
 * tree of their own, linked by indices, and each element names the innermost one that applies to
 * it. IsHit climbs the same scopes, so it relies on elements that were collected before.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/GlyphAtlas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/RectMask.h"

namespace engine {

namespace {
std::vector<Canvas*> shown;
// Shared by all canvases: a change in any tree makes each of them collect again when its elements
// are next asked for. Canvases begin with -1, so their first call collects too.
int treeVersion = 0;

Rect Intersection(const Rect& a, const Rect& b) {
    const Vector2 low(std::max(a.x, b.x), std::max(a.y, b.y));
    const Vector2 high(std::min(a.Right(), b.Right()), std::min(a.Top(), b.Top()));
    // Rectangles that don't meet give an empty one instead of a negative size: 0 to 10 and 20 to
    // 30 have low 20 and high 10, which is raised to 20.
    return Rect::Between(low, {std::max(low.x, high.x), std::max(low.y, high.y)});
}

/// The box around the rectangle in canvas units.
Rect BoxOf(const Rectangle& rectangle, const Matrix4& toCanvas) {
    const auto corners = rectangle.WorldCorners();
    Vector3 low = toCanvas.Point(corners[0]), high = low;
    // All corners count, since in a turned rectangle any of them may be the outermost. Depth is
    // dropped.
    for (const Vector3& corner : corners) {
        const Vector3 point = toCanvas.Point(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y), 0};
        high = {std::max(high.x, point.x), std::max(high.y, point.y), 0};
    }
    return Rect::Between({low.x, low.y}, {high.x, high.y});
}
}  // namespace

const std::vector<Canvas*>& Canvas::Shown() { return shown; }
void Canvas::MarkTreeChanged() { ++treeVersion; }

void Canvas::OnCreated() { Fit(); }

void Canvas::OnEnabled() {
    MarkTreeChanged();
    Fit();
    shown.push_back(this);
    // The layer is entered here because SortShown does nothing when the new canvas already belongs
    // at the end.
    UiLayer::Show(*this);
    SortShown();
}

void Canvas::OnDisabled() {
    MarkTreeChanged();
    // A canvas that isn't in the list is not hidden a second time.
    if (std::erase(shown, this)) UiLayer::Hide(*this);
}

void Canvas::SortShown() {
    const auto key = [](const Canvas* canvas) {
        const engine::Camera* camera = canvas->Camera();
        // Compared from left to right, and false comes before true: canvases with a camera lie
        // behind those without, whatever their sort order. That number decides only between
        // canvases whose cameras have equal draw orders, or that have none.
        return std::tuple(!camera, camera ? camera->DrawOrder() : 0, canvas->_sortOrder);
    };
    const auto isBehind = [&](const Canvas* a, const Canvas* b) { return key(a) < key(b); };
    if (std::is_sorted(shown.begin(), shown.end(), isBehind)) return;
    // Canvases with equal keys keep their order. All layers are then taken out and entered again,
    // from back to front.
    std::stable_sort(shown.begin(), shown.end(), isBehind);
    for (Canvas* canvas : shown) UiLayer::Hide(*canvas);
    for (Canvas* canvas : shown) UiLayer::Show(*canvas);
}

void Canvas::SetMode(CanvasMode mode) {
    _mode = mode;
    Fit();
    SortShown();
}

engine::Camera* Canvas::Camera() const {
    if (_mode == CanvasMode::Overlay) return nullptr;
    return _camera ? _camera.Get() : engine::Camera::Main();
}

void Canvas::SetCamera(engine::Camera* camera) {
    _camera = camera;
    Fit();
    SortShown();
}

void Canvas::SetPlaneDistance(float distance) {
    _planeDistance = distance;
    Fit();
}

void Canvas::SetSortOrder(int order) {
    _sortOrder = order;
    SortShown();
}

Canvas* Canvas::Root() {
    const SceneObject* parent = Object()->Parent();
    Canvas* above = parent ? parent->GetInParents<Canvas>() : nullptr;
    return above ? above->Root() : this;
}

Vector2 Canvas::MiddleOf(const Rectangle& element) const {
    const Vector2 middle = element.LocalRect().Center();
    const Vector3 point = element.Object()->PointToWorld({middle.x, middle.y, 0});
    const engine::Camera* camera = Camera();
    return camera ? camera->WorldToScreen(point).XY() : point.XY();
}

Vector2 Canvas::UiSize() const { return Rectangle::Of(*this).Size(); }

void Canvas::FitAll() {
    SortShown();  // their cameras may have changed
    for (Canvas* canvas : shown) canvas->Fit();
}

void Canvas::Fit() {
    // A canvas below another one is placed like any element, so it keeps its place and its scale
    // factor.
    if (Root() != this) return;
    const Vector2 picture(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    if (_mode == CanvasMode::World) {
        _scaleFactor = ScaleFor(picture);
        return;
    }
    if (const engine::Camera* camera = Camera()) return FitBeforeCamera(*camera);
    _scaleFactor = ScaleFor(picture);
    // For overlays a world unit is a pixel. A picture of 1920 x 1080 with factor 2 gives a canvas
    // of 960 x 540 units, scaled by 2, with its middle at (960, 540).
    Place(picture / 2, Quaternion::Identity, _scaleFactor, picture / _scaleFactor);
}

void Canvas::FitBeforeCamera(const engine::Camera& camera) {
    const float height = static_cast<float>(camera.target ? camera.target->Height() : Screen::Height());
    const Vector2 picture(height * camera.Aspect(), height);
    // Half the height that the camera sees at the plane's distance: with a field of view of 90
    // degrees and distance 100 it is 100 * tan(45°) = 100.
    const float halfHeight = camera.isOrthographic
                                 ? camera.halfHeight
                                 : _planeDistance * std::tan(camera.fieldOfView / 2 * ToRadians);
    _scaleFactor = ScaleFor(picture);
    const SceneObject& eye = *camera.Object();
    // The scale turns canvas units into world units. If 200 world units are visible on 1000 pixels
    // with factor 2, it is 200 / 1000 * 2 = 0.4, and the canvas's 500 units fill the 200 exactly.
    Place(eye.Position() + eye.Forward() * _planeDistance, eye.Rotation(),
          halfHeight * 2 / height * _scaleFactor, picture / _scaleFactor);
}

float Canvas::ScaleFor(const Vector2& picture) const {
    const auto* scaler = Object()->Get<CanvasScaler>();
    return scaler ? scaler->ScaleFor(picture) : 1;
}

// Only changed values are set, since every move makes all elements compute their places again.
void Canvas::Place(const Vector3& position, const Quaternion& rotation, float scale, const Vector2& size) {
    SceneObject& object = *Object();
    Rectangle& rectangle = Rectangle::Of(*this);
    const Vector2 middle(0.5f, 0.5f);
    if (rectangle.Size() != size || rectangle.Pivot() != middle || rectangle.AnchorMin() != middle) {
        rectangle.SetAnchors(middle, middle);
        rectangle.SetPivot(middle);
        rectangle.SetSizeDelta(size);
    }
    if (object.Position() != position) object.SetPosition(position);
    if (!(object.Rotation() == rotation)) object.SetRotation(rotation);
    const Vector3 local(scale, scale, scale);
    if (object.LocalScale() != local) object.SetLocalScale(local);
}

// ---- collecting

const std::vector<Canvas::Element>& Canvas::Elements() {
    if (_treeVersion == treeVersion) return _elements;
    _treeVersion = treeVersion;
    _elements.clear();
    // Scope 0 stands for "nothing inherited". It has no parent, mask, group or hit tester, and it
    // is where climbing through the scopes ends.
    _scopes.assign(1, Scope{-1});
    if (Root() == this) Collect(*Object(), 0);
    return _elements;
}

// Goes depth first and adds an object's graphic before those of its children, so children are
// drawn over it. An inactive object leaves out everything below it. The scope is passed by value,
// so what one child enters doesn't reach its siblings.
void Canvas::Collect(const SceneObject& object, int scope) {
    if (!object.IsActive()) return;
    if (const Rectangle* rectangle = Rectangle::Of(&object)) {
        scope = EnterScope(*rectangle, scope);
        if (Graphic* graphic = rectangle->Beside().graphic) _elements.push_back({graphic, scope});
    }
    for (const auto& child : object.Children()) Collect(*child, scope);
}

/// A mask also clips its own graphic, which lies inside of it anyway.
int Canvas::EnterScope(const Rectangle& rectangle, int scope) {
    const auto& beside = rectangle.Beside();
    // Objects that bring no setting share their parent's scope.
    if (!beside.mask && !beside.opacity && !beside.hitTester) return scope;
    Scope own{scope, beside.mask, beside.opacity, beside.hitTester};
    // The nearest hit tester is copied down, so IsHit finds it without climbing.
    if (!own.hitTester) own.hitTester = _scopes[scope].hitTester;
    // A scope is added after its parent, so parents have smaller indices. Refresh relies on this
    // when it goes through the scopes from front to back.
    _scopes.push_back(own);
    return static_cast<int>(_scopes.size()) - 1;
}

// ---- drawing

void Canvas::RefreshAll() {
    // When the atlas was full and began again, it lacks the glyphs of texts that were written before. Then
    // all texts are written once more.
    for (int atlas = -1, pass = 0; pass < 2 && atlas != GlyphAtlas::Shared().Version(); ++pass) {
        // The version is read before the pass, so a restart of the atlas during it shows up as a
        // difference afterwards. Two passes are the limit, or texts that don't fit together would
        // repeat this forever.
        atlas = GlyphAtlas::Shared().Version();
        // An index, unlike an iterator, stays usable if the list changes during a refresh.
        for (size_t i = 0; i < shown.size(); ++i) shown[i]->Refresh();
    }
}

void Canvas::Refresh() {
    const Matrix4 toCanvas = Object()->ToWorld().Inverse();
    Elements();
    for (size_t i = 0; i < _elements.size(); ++i)
        if (_elements[i].graphic->IsRunning()) _elements[i].graphic->Refresh(_scaleFactor);
    Elements();  // a mesh effect may have removed some
    for (Scope& scope : _scopes) RefreshScope(scope, toCanvas);
    FillDraws(toCanvas);
}

void Canvas::RefreshScope(Scope& scope, const Matrix4& toCanvas) {
    // Scope 0 keeps its defaults, opacity 1 and no clipping.
    if (scope.parent < 0) return;
    const Scope& parent = _scopes[scope.parent];
    // Opacities multiply: a group of 0.5 inside another of 0.5 gives 0.25.
    scope.opacity = parent.opacity * (scope.group ? scope.group->Opacity() : 1);
    scope.isClipped = parent.isClipped || scope.mask;
    scope.clip = parent.clip;
    if (!scope.mask) return;
    const Rect own = BoxOf(Rectangle::Of(*scope.mask), toCanvas);
    // The clip of a parent that isn't clipped is only a default value and must not be intersected.
    scope.clip = parent.isClipped ? Intersection(parent.clip, own) : own;
}

void Canvas::FillDraws(const Matrix4& toCanvas) {
    _draws.clear();
    for (const Element& element : _elements) {
        Graphic& graphic = *element.graphic;
        const Scope& scope = _scopes[element.scope];
        if (graphic.IsCulled() || scope.opacity <= 0 || graphic.Mesh().indices.empty()) continue;
        // Every draw carries the canvas's layer. The graphic's own layer counts only in IsHit.
        _draws.push_back({&graphic.Mesh(), toCanvas * graphic.Object()->ToWorld(), Object()->Layer(),
                          scope.opacity, scope.isClipped, scope.clip});
        if (graphic.SnapsToPixels()) SnapToPixels(graphic, _draws.back().transform);
    }
}

// Moves an element onto whole pixels, but only at rest, since slow movements would look jerky. Elements that
// are turned or scaled are not moved.
void Canvas::SnapToPixels(Graphic& graphic, Matrix4& transform) const {
    const Vector3 place = transform.Position();
    // Small differences are ignored, since the way through the world and back is not exact.
    const bool rests = (graphic._lastPlace - place).Length() * _scaleFactor < 0.05f;
    // Stored even while the element moves, and before snapping, so the next call compares two
    // unsnapped places.
    graphic._lastPlace = place;
    const auto isOne = [](float value) { return std::abs(value - 1) < 0.0001f; };
    if (!rests || _mode == CanvasMode::World || !isOne(transform.At(0, 0)) || !isOne(transform.At(1, 1)))
        return;
    const Vector2 middle = UiSize() * _scaleFactor / 2;
    const auto snap = [&](float at, float half) {
        // Places count from the canvas's middle, pixels from its edge, so half the size is added
        // before rounding. In a picture 1001 pixels wide with factor 1, 10.2 becomes 510.7, then
        // 511, then 10.5.
        return (Round(at * _scaleFactor + half) - half) / _scaleFactor;
    };
    transform.columns[3].x = snap(place.x, middle.x);
    transform.columns[3].y = snap(place.y, middle.y);
}

// ---- touching

bool Canvas::IsHit(const Element& element, const Vector2& screenPoint, int layerMask) const {
    const Graphic& graphic = *element.graphic;
    if (!graphic.CatchesInput() || !(layerMask & (1 << (graphic.Object()->Layer() & 31)))) return false;
    const engine::Camera* camera = Camera();
    if (!graphic.Frame()->Contains(screenPoint, camera) || !graphic.IsHit(screenPoint, camera)) return false;
    // One group that lets input through, or one mask that the point misses, is enough to refuse
    // the hit. Masks are asked for their own rectangles here, while drawing clips to boxes in
    // canvas units.
    for (int at = element.scope; at > 0; at = _scopes[at].parent) {
        const Scope& scope = _scopes[at];
        if (scope.group && !scope.group->catchesInput) return false;
        if (scope.mask && !Rectangle::Of(*scope.mask).Contains(screenPoint, camera)) return false;
    }
    // Without a hit tester on the element or above it, nothing can be hit.
    const HitTester* tester = _scopes[element.scope].hitTester;
    return tester && tester->Enabled();
}

}  // namespace engine
