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

    /// How many have been made since the start.
    static int CountOfAll() { return _countOfAll; }

    GLuint Id() const { return _id; }
    GLuint Framebuffer() const { return _framebuffer; }

private:
    inline static int _countOfAll = 0;

    void BindToChange() const;
    void Upload(const Texture& texture);
    template <class Pixel>
    void Upload(const Texture& texture, GLint kept, GLenum format, const std::vector<Pixel>& pixels) const;
    void MakeTarget(const RenderTarget& target);

    GLuint _id = 0;
    GLuint _framebuffer = 0;
    GLuint _depth = 0;
    int _version = -1;
};

}  // namespace engine
