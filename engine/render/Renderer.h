#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/UiLayer.h"
#include "engine/render/View.h"

namespace engine {

/// The drawing of one canvas.
struct UiPass {
    const std::vector<UiDraw>& draws;
    Matrix4 toPicture;  // from canvas units to the cube from -1 to 1
    int layerMask = -1;
    RenderTarget* target = nullptr;
};

/// Everything the engine asks of a graphics interface. Targets that are none mean the screen.
class Renderer {
public:
    virtual ~Renderer() = default;

    static Renderer& Active();
    /// None switches to the renderer that draws nothing. The caller keeps the object alive while it is
    /// active.
    static void SetActive(Renderer* renderer);

    /// When this is false, the engine does not collect what there is to draw.
    virtual bool IsDrawing() const = 0;

    /// Loads a material's shader and pictures before they are first drawn, since that takes long. False when
    /// the renderer has them already.
    virtual bool Prepare(const Material& material) { return false; }
    virtual void Draw(const View& view, const DrawList& list) = 0;
    virtual void DrawUi(const UiPass& pass) = 0;
    /// Fills the target with the picture, drawn by a material that gets it as "_MainTex".
    virtual void DrawImage(const Texture& picture, const Material& material, RenderTarget* target) = 0;
    virtual Ref<Texture> Read(const RenderTarget* target) = 0;
};

/// The renderer for programs without a window. Pictures that are read from it are black and have the right
/// size.
class NullRenderer : public Renderer {
public:
    bool IsDrawing() const override { return false; }
    void Draw(const View& view, const DrawList& list) override {}
    void DrawUi(const UiPass& pass) override {}
    void DrawImage(const Texture& picture, const Material& material, RenderTarget* target) override {}
    Ref<Texture> Read(const RenderTarget* target) override;
};

}  // namespace engine
