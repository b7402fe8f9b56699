/*
 * Keeps the one active renderer, which is the null renderer at the start and again after SetActive
 * gets null.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Screen.h"

namespace engine {

namespace {
NullRenderer none;
Renderer* active = &none;
}  // namespace

Renderer& Renderer::Active() { return *active; }
void Renderer::SetActive(Renderer* renderer) { active = renderer ? renderer : &none; }

Ref<Texture> NullRenderer::Read(const RenderTarget* target) {
    const int width = target ? target->Width() : Screen::Width();
    const int height = target ? target->Height() : Screen::Height();
    // The cast comes first, so that the product is not computed in int.
    const std::vector<Color32> black(static_cast<size_t>(width) * height, Color32(0, 0, 0, 255));
    return Make<Texture>(width, height, black);
}

}  // namespace engine
