#pragma once

#include <GLES3/gl3.h>

#include "engine/render/RenderTarget.h"

namespace engine {

/// The data of a texture on the graphics card. For a render target it also has what is needed to draw into
/// it.
class GlesTexture {
public:
    /// The data for this texture, with its present pixels.
    static const GlesTexture& Of(const Texture& texture);

    explicit GlesTexture(const Texture& texture);
    ~GlesTexture();
    GlesTexture(const GlesTexture&) = delete;

    GLuint Id() const { return _id; }
    GLuint Framebuffer() const { return _framebuffer; }

private:
    void BindToChange() const;
    void Upload(const Texture& texture);
    void MakeTarget(const RenderTarget& target);

    GLuint _id = 0;
    GLuint _framebuffer = 0;
    GLuint _depth = 0;
    int _version = -1;
};

}  // namespace engine
