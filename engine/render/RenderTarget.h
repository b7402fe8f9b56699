#pragma once

#include "engine/render/Texture.h"

namespace engine {

enum class PixelFormat { Rgba32, Rgb565 };

/// A picture that cameras draw into, and a texture for materials. Its pixels live with the renderer: read
/// them back with `Read`. For a temporary one, make it and let it go.
class RenderTarget : public Texture {
public:
    RenderTarget(int width, int height, PixelFormat format = PixelFormat::Rgba32)
        : Texture(width, height, Unread{}), _format(format) {}

    PixelFormat Format() const { return _format; }

    /// A copy of its picture; black without a window.
    Ref<Texture> Read() const;
    /// The same of the screen.
    static Ref<Texture> ReadScreen();

private:
    PixelFormat _format;
};

}  // namespace engine
