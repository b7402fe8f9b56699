#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/View.h"

namespace engine {

/// A pass over one canvas.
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
    /// None goes back to the one that draws nothing. The caller keeps the object alive while it is active.
    static void SetActive(Renderer* renderer);

    /// When false, nobody collects what there is to draw.
    virtual bool IsDrawing() const = 0;

    /// Takes over a material's shader and pictures before they are first drawn: that takes long. False when
    /// it has them already.
    virtual bool Prepare(const Material& material) { return false; }
    virtual void Draw(const View& view, const DrawList& list) = 0;
    virtual void DrawUi(const UiPass& pass) = 0;
    /// Fills the target with the picture, drawn through a material that finds it as "_MainTex".
    virtual void DrawImage(const Texture& picture, const Material& material, RenderTarget* target) = 0;
    virtual Ref<Texture> Read(const RenderTarget* target) = 0;
};

/// Draws nothing; what is read back is black and of the right size.
class NullRenderer : public Renderer {
public:
    bool IsDrawing() const override { return false; }
    void Draw(const View& view, const DrawList& list) override {}
    void DrawUi(const UiPass& pass) override {}
    void DrawImage(const Texture& picture, const Material& material, RenderTarget* target) override {}
    Ref<Texture> Read(const RenderTarget* target) override;
};

}  // namespace engine
