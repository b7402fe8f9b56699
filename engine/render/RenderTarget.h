#pragma once

#include "engine/render/Texture.h"

namespace engine {

enum class PixelFormat { Rgba32, Rgb565 };

/// A picture that cameras draw into, and a texture for materials. Only the renderer has its pixels; `Read`
/// copies them. A target is freed when nobody refers to it any more.
class RenderTarget : public Texture {
public:
    RenderTarget(int width, int height, PixelFormat format = PixelFormat::Rgba32)
        : Texture(width, height, Unread{}), _format(format) {}

    PixelFormat Format() const { return _format; }

    /// A copy of its picture; black without a window.
    Ref<Texture> Read() const;
    /// A copy of the screen's picture.
    static Ref<Texture> ReadScreen();

private:
    PixelFormat _format;
};

}  // namespace engine
