#pragma once

#include "engine/render/Camera.h"
#include "engine/render/UiLayer.h"
#include "engine/ui/Rectangle.h"

namespace engine {

enum class CanvasMode { Overlay, Camera, World };

/// The root of UI elements, which are drawn in the order of the tree: over everything, in front of a camera,
/// or somewhere in the world. A canvas below another one is an ordinary element.
class Canvas : public Component, public UiLayer {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    CanvasMode Mode() const { return _mode; }
    void SetMode(CanvasMode mode);
    /// The camera that shows the canvas, if it sees the canvas's layer; by default the main camera. Overlays
    /// have none.
    engine::Camera* Camera() const;
    void SetCamera(engine::Camera* camera);
    /// The distance between the camera and the canvas.
    float PlaneDistance() const { return _planeDistance; }
    void SetPlaneDistance(float distance);
    /// Canvases with greater numbers are drawn over the others.
    int SortOrder() const { return _sortOrder; }
    void SetSortOrder(int order);

    /// The outermost canvas above this one, or itself.
    Canvas* Root();
    /// How many pixels one unit of the canvas has. For a canvas in the world this only decides how finely
    /// texts are drawn.
    float ScaleFactor() const { return _scaleFactor; }
    /// The middle of one of its elements on the screen, in pixels from the bottom left.
    Vector2 MiddleOf(const Rectangle& element) const;
    /// Adapts the canvas to the size of the screen, and places it in front of its camera.
    void Fit();

    struct Element {
        Graphic* graphic;
        int scope;
    };
    /// The active graphics in the order of drawing. Empty when the canvas lies below another one, which has
    /// its graphics.
    const std::vector<Element>& Elements();
    /// Whether touches at this point of the screen reach the element.
    bool IsHit(const Element& element, const Vector2& screenPoint, int layerMask = -1) const;

    // For UiLayer
    engine::Camera* UiCamera() const override { return Camera(); }
    Vector2 UiSize() const override;
    Matrix4 UiToWorld() const override { return Object()->ToWorld(); }
    const std::vector<UiDraw>& UiDraws() override { return _draws; }

    /// The active canvases from back to front.
    static const std::vector<Canvas*>& Shown();
    static void FitAll();
    /// Rebuilds the meshes of changed elements, so that the canvases can be drawn.
    static void RefreshAll();
    /// Must be called when elements were added, removed or moved in the tree.
    static void MarkTreeChanged();

private:
    /// The settings that elements inherit from those above them.
    struct Scope {
        int parent;
        RectMask* mask = nullptr;
        GroupOpacity* group = nullptr;
        HitTester* hitTester = nullptr;
        bool catchesInput = true;
        float opacity = 1;
        bool isClipped = false;
        Rect clip = {};
    };

    static void SortShown();
    void Place(const Vector3& position, const Quaternion& rotation, float scale, const Vector2& size);
    void FitBeforeCamera(const engine::Camera& camera);
    float ScaleFor(const Vector2& picture) const;
    void Collect(const SceneObject& object, int scope);
    int EnterScope(const Rectangle& rectangle, int scope);
    void Refresh();
    void RefreshScope(Scope& scope, const Matrix4& toCanvas);
    void FillDraws(const Matrix4& toCanvas);
    void SnapToPixels(Graphic& graphic, Matrix4& transform) const;

    CanvasMode _mode = CanvasMode::Overlay;
    Ref<engine::Camera> _camera;
    float _planeDistance = 100;
    int _sortOrder = 0;

    float _scaleFactor = 1;
    int _treeVersion = -1;
    std::vector<Element> _elements;
    std::vector<Scope> _scopes;
    std::vector<UiDraw> _draws;
};

}  // namespace engine
