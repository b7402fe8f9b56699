/*
 * Finds pictures by name among the assets, puts them on images, and fits the elements to them. The
 * bindings call ShowPicture first and resize only if it succeeds.
 */
#include "game/ui/binding/ImageBindings.h"

#include "engine/assets/Bundle.h"

using namespace engine;

namespace UIBinding {
namespace {

template <class Element>
void Resize(Element* element, const Vector2& scale) {
    // Starting from the native size keeps repeated calls from adding up: a picture of 64 pixels at
    // scale 0.5 stays at 32.
    element->SetNativeSize();
    element->Frame()->SetSizeDelta(element->Frame()->SizeDelta() * scale);
}

}  // namespace

bool ShowPicture(engine::Image* image, const Text& name) {
    const auto sprite = image && !name.IsEmpty() ? Assets::Find<Sprite>(name) : nullptr;
    if (sprite) image->SetSprite(sprite);
    return sprite != nullptr;
}

bool ShowPicture(RawImage* image, const Text& name) {
    const auto texture = image && !name.IsEmpty() ? Assets::Find<Texture>(name) : nullptr;
    if (texture) image->SetTexture(texture);
    return texture != nullptr;
}

void SetNativeSize(engine::Image* image, const Vector2& scale) {
    // Without a sprite there is no size to take, so the element keeps its own.
    if (image->ShownSprite() && image->Kind() == ImageKind::Simple) Resize(image, scale);
}

void SetNativeSize(RawImage* image, const Vector2& scale) {
    if (image->Texture()) Resize(image, scale);
}

}  // namespace UIBinding

void UGUIButtonSpriteInteractableBinding::ApplyNewValue(bool value) {
    // The button is optional; the picture changes even without one.
    if (auto* button = Beside(Button)) button->SetInteractable(value);
    UGUIActiveImageBinding::ApplyNewValue(value);
}
