/*
 * Passes both reads to the active renderer, for which a null target means the screen.
 */
#include "engine/render/RenderTarget.h"

#include "engine/render/Renderer.h"

namespace engine {

Ref<Texture> RenderTarget::Read() const { return Renderer::Active().Read(this); }
Ref<Texture> RenderTarget::ReadScreen() { return Renderer::Active().Read(nullptr); }

}  // namespace engine
