#pragma once

#include <GLES3/gl3.h>

#include "engine/desktop/GlesMesh.h"
#include "engine/desktop/GlesProgram.h"
#include "engine/render/Renderer.h"

namespace engine {

/// Draws with OpenGL ES 3, in the context that is current when it is made.
class GlesRenderer : public Renderer {
public:
    GlesRenderer();
    ~GlesRenderer() override;

    bool IsDrawing() const override { return true; }
    bool Prepare(const Material& material) override;
    void Draw(const View& view, const DrawList& list) override;
    void DrawUi(const UiPass& pass) override;
    void DrawImage(const Texture& picture, const Material& material, RenderTarget* target) override;
    Ref<Texture> Read(const RenderTarget* target) override;

private:
    /// Neighbouring elements of the UI that are drawn together.
    struct UiRun {
        const Material* material;
        const Texture* texture;
        const UiDraw* clipped;  // none for elements that are not clipped
        uint32_t first;
        uint32_t count;
    };

    void Bind(const RenderTarget* target);
    void Clear(const View& view);
    void SendView(const View& view);

    /// Sets the shader and values of the material. False when the shader can't be used, which was logged
    /// before.
    bool Use(const Material& material, const Texture* mainPicture = nullptr, bool isSkinned = false);
    const GlesProgram* ProgramFor(const Material& material, bool isSkinned);
    void SendValues(const Material& material);
    void SendPictures(const Material& material, const Texture* mainPicture);
    void SetState(const Shader& shader);
    void Draw(const DrawItem& item);
    void DrawRange(GLuint array, uint32_t first, uint32_t count);

    void CollectUi(const UiPass& pass);
    void Append(const UiDraw& draw);
    void ClipTo(const UiPass& pass, const UiDraw* clipped);

    GlesStream _stream;
    GLuint _viewBuffer = 0;
    Ref<Texture> _white;
    Ref<Material> _uiMaterial;

    const RenderTarget* _target = nullptr;
    int _width = 0;
    int _height = 0;

    // The present state of the card, so that nothing is set twice.
    const GlesProgram* _program = nullptr;
    const Material* _material = nullptr;
    const Texture* _mainPicture = nullptr;
    int _materialVersion = 0;
    bool _isSkinned = false;
    int _layer = -1;
    int _copies = 1;

    std::vector<UiVertex> _uiVertices;
    std::vector<uint32_t> _uiIndices;
    std::vector<UiRun> _uiRuns;
};

}  // namespace engine
