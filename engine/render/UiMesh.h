#pragma once

#include <cstdint>
#include <vector>

#include "engine/maths/Matrix4.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"
#include "engine/render/Texture.h"

namespace engine {

class Camera;
class Material;

struct UiVertex {
    Vector3 position;
    Color32 color;
    Vector2 uv;
};

/// What an element of the 2D UI draws: rebuilt only when it changed, drawn in the order of the list it stands
/// in.
struct UiMesh {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;
    Ref<Texture> texture;    // none draws plain colours
    Ref<Material> material;  // none is the UI's own
    int version = 0;
};

/// One element of a canvas in one frame.
struct UiDraw {
    const UiMesh* mesh;
    Matrix4 transform = {};  // into canvas units, about the canvas's middle
    int layer = 0;
    float opacity = 1;
    bool isClipped = false;
    Rect clip = {};  // in canvas units too
};

/// A canvas, as the renderer sees it: it makes itself known while it is to be drawn.
class UiLayer {
public:
    virtual ~UiLayer() = default;

    /// The camera that shows it after its scene. None lays it over everything, as wide and high as its size.
    virtual Camera* UiCamera() const = 0;
    virtual Vector2 UiSize() const = 0;
    /// From canvas units into the world, for those with a camera.
    virtual Matrix4 UiToWorld() const = 0;
    /// In the order of drawing; stays valid until the next frame.
    virtual const std::vector<UiDraw>& UiDraws() = 0;

    /// Layers are drawn in the order of these calls.
    static void Show(UiLayer& layer);
    static void Hide(UiLayer& layer);
    static const std::vector<UiLayer*>& Shown();
};

}  // namespace engine
