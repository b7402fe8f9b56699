/*
 * Keeps the graphics card's copy of a texture and brings it up to date when it is asked for. Of
 * makes the copy on first use, with its sampling settings, and uploads pixels when the texture's
 * version has changed; a render target gets a framebuffer instead and is never uploaded. The copy
 * is held by the texture's gpu field, so it is deleted when nothing holds it any more.
 */
#include "engine/desktop/GlesTexture.h"

#include <utility>

#include "engine/core/Error.h"
#include "engine/render/CoverageTexture.h"

namespace engine {

const GlesTexture& GlesTexture::Of(const Texture& texture) {
    if (!texture.gpu) texture.gpu = std::make_shared<GlesTexture>(texture);
    auto& own = *static_cast<GlesTexture*>(texture.gpu.get());
    // A new copy has version -1 and so gets its pixels in the same call.
    if (!own._framebuffer && own._version != texture.Version()) own.Upload(texture);
    return own;
}

GlesTexture::GlesTexture(const Texture& texture) {
    ++_countOfAll;
    glGenTextures(1, &_id);
    BindToChange();
    const GLint edge = texture.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint smooth = texture.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth);
    // The mipmap filter needs all the smaller versions, which Upload makes anew after each change;
    // without them the texture would read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    texture.repeats ? GL_LINEAR_MIPMAP_NEAREST : smooth);
    // Coverage is one byte for each pixel, kept in red. Shaders read it as white with that alpha:
    // 128 becomes about (1, 1, 1, 0.5).
    if (dynamic_cast<const CoverageTexture*>(&texture)) {
        for (const GLenum colour : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
            glTexParameteri(GL_TEXTURE_2D, colour, GL_ONE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
    }
    if (auto* target = dynamic_cast<const RenderTarget*>(&texture)) MakeTarget(*target);
}

// OpenGL ignores the name 0, which ordinary textures have for framebuffer and depth.
GlesTexture::~GlesTexture() {
    glDeleteFramebuffers(1, &_framebuffer);
    glDeleteRenderbuffers(1, &_depth);
    glDeleteTextures(1, &_id);
}

/// Binds the texture to a unit that no shader reads, since this may happen while the pictures of a material
/// are being set.
void GlesTexture::BindToChange() const {
    glActiveTexture(GL_TEXTURE15);
    glBindTexture(GL_TEXTURE_2D, _id);
}

/// Hands over the whole picture, or later the rows that have changed.
template <class Pixel>
void GlesTexture::Upload(const Texture& texture, GLint kept, GLenum format,
                         const std::vector<Pixel>& pixels) const {
    const Texture::Rows rows = std::exchange(texture.changed, {});
    // Rows of one-byte pixels need not end at a multiple of 4 bytes, which OpenGL expects unless
    // told otherwise.
    glPixelStorei(GL_UNPACK_ALIGNMENT, sizeof(Pixel));
    // The row at rows.end is not included: with a width of 100, first 3 and end 5 start at pixel
    // 300 and send two rows.
    if (_version < 0)
        glTexImage2D(GL_TEXTURE_2D, 0, kept, texture.Width(), texture.Height(), 0, format, GL_UNSIGNED_BYTE,
                     pixels.data());
    else
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, rows.first, texture.Width(), rows.end - rows.first, format,
                        GL_UNSIGNED_BYTE, &pixels[static_cast<size_t>(rows.first * texture.Width())]);
}

void GlesTexture::Upload(const Texture& texture) {
    BindToChange();
    if (const auto* coverage = dynamic_cast<const CoverageTexture*>(&texture))
        Upload(texture, GL_R8, GL_RED, coverage->Coverage());
    else
        Upload(texture, GL_RGBA8, GL_RGBA, texture.Pixels());
    // Set only now, because the upload above reads the old version to choose between the whole
    // picture and some rows.
    _version = texture.Version();
    texture.ForgetPixels();
    // Repeating pictures are also seen from far away, where they need smaller versions.
    if (texture.repeats) glGenerateMipmap(GL_TEXTURE_2D);
}

void GlesTexture::MakeTarget(const RenderTarget& target) {
    if (target.Format() == PixelFormat::Rgb565)
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB565, target.Width(), target.Height(), 0, GL_RGB,
                     GL_UNSIGNED_SHORT_5_6_5, nullptr);
    else
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, target.Width(), target.Height(), 0, GL_RGBA,
                     GL_UNSIGNED_BYTE, nullptr);
    glGenRenderbuffers(1, &_depth);
    glBindRenderbuffer(GL_RENDERBUFFER, _depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, target.Width(), target.Height());
    // The texture may be used for the first time while another target is drawn into, which has to stay bound.
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _id, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, _depth);
    const GLenum status = glCheckFramebufferStatus(GL_FRAMEBUFFER);
    // Put back before the status is judged, so that a failure leaves the former target bound, too.
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(current));
    if (status != GL_FRAMEBUFFER_COMPLETE)
        throw Error("cannot draw into a picture of " + std::to_string(target.Width()) + " x " +
                    std::to_string(target.Height()));
}

}  // namespace engine
