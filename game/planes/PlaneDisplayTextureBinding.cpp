/*
 * Exchanges the picture and then its size. An empty name or a missing texture leaves the old
 * picture in place; without a known size, the native one is used.
 */
#include "game/planes/PlaneDisplayTextureBinding.h"

#include "game/common/assets/Loader.h"

using namespace engine;

void PlaneDisplayTextureBinding::ApplyNewValue(const Text& name) {
    RawImage* image = Beside(Image);
    const auto texture = image && !name.IsEmpty() ? Loader::PlaneDisplayTextureLoader(name) : nullptr;
    if (!texture) return;
    image->SetTexture(texture);
    const Vector2 size = Loader::TextureSizeLoader(name);
    if (size == Vector2::Zero)
        UIBinding::SetNativeSize(image, Scale);
    else
        image->Frame()->SetSizeDelta(size * Scale);
}
