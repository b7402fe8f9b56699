#pragma once

#include <vector>

#include "engine/maths/Matrix4.h"
#include "engine/maths/Rect.h"
#include "engine/render/UiMesh.h"

namespace engine {

class Camera;

/// One element of a canvas in one frame.
struct UiDraw {
    const UiMesh* mesh;
    Matrix4 transform = {};  // to canvas units, relative to the canvas's middle
    int layer = 0;
    float opacity = 1;
    bool isClipped = false;
    Rect clip = {};  // in canvas units too
};

/// A canvas, as the renderer sees it. It calls Show for each frame in which it is to be drawn.
class UiLayer {
public:
    virtual ~UiLayer() = default;

    /// The camera that shows the canvas after its scene. Without one the canvas lies over everything, and its
    /// units fill the screen.
    virtual Camera* UiCamera() const = 0;
    virtual Vector2 UiSize() const = 0;
    /// From canvas units into the world, for canvases with a camera.
    virtual Matrix4 UiToWorld() const = 0;
    /// The elements in the order of drawing. The list is valid until the next frame.
    virtual const std::vector<UiDraw>& UiDraws() = 0;

    /// Layers are drawn in the order of these calls.
    static void Show(UiLayer& layer);
    static void Hide(UiLayer& layer);
    static const std::vector<UiLayer*>& Shown();
};

}  // namespace engine
