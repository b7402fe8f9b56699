#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/TextBindings.h"
#include "game/ui/binding/ValueBinding.h"

namespace UIBinding {

// These show pictures by name: sprites on images, textures on raw images. When the name is empty or unknown,
// the old picture stays and the answer is false.
bool ShowPicture(engine::Image* image, const engine::Text& name);
bool ShowPicture(engine::RawImage* image, const engine::Text& name);

/// Makes the image as large as its picture in pixels, times the scale. Images that are sliced, tiled or
/// filled keep their size.
void SetNativeSize(engine::Image* image, const engine::Vector2& scale);
void SetNativeSize(engine::RawImage* image, const engine::Vector2& scale);

/// Shows the picture whose name the model has.
template <class Element>
class PictureBinding : public StringBinding {
public:
    /// By default the image of this object.
    engine::Ref<Element> Image;
    bool MakePixelPerfect = true;
    engine::Vector2 Scale = engine::Vector2::One;
    /// Whether the picture's size is multiplied by the scale, instead of being that of its pixels.
    bool UseCustomSize = false;
    engine::Vector2 CustomSize{100, 100};

    /// Shows the same picture with another scale.
    void UpdateScale(float scale) {
        Scale = {scale, scale};
        if (Image) ApplySize();
    }

protected:
    void ApplyNewValue(const engine::Text& name) override {
        if (ShowPicture(Beside(Image), name)) ApplySize();
    }

private:
    void ApplySize() {
        if (MakePixelPerfect)
            SetNativeSize(Image, Scale);
        else if (UseCustomSize)
            Image->Frame()->SetSizeDelta(CustomSize * Scale);
    }
};

/// Shows one of two pictures.
template <class Element>
class ActivePictureBinding : public BooleanBinding {
public:
    engine::Ref<Element> Image;
    engine::Text ActivePath;
    engine::Text DeactivePath;
    engine::Vector2 ActiveScale = engine::Vector2::One;
    engine::Vector2 DeactiveScale = engine::Vector2::One;
    bool MakePixelPerfect = true;

protected:
    void ApplyNewValue(bool value) override {
        if (ShowPicture(Beside(Image), value ? ActivePath : DeactivePath) && MakePixelPerfect)
            SetNativeSize(Image, value ? ActiveScale : DeactiveScale);
    }
};

/// Shows one of several pictures.
template <class Element>
class IndexActivePictureBinding : public IndexActiveBinding {
public:
    engine::Ref<Element> Image;
    std::vector<engine::Text> ImagePaths;
    engine::Vector2 Scale = engine::Vector2::One;
    bool MakePixelPerfect = true;

protected:
    void ApplyNewValue(int index) override {
        const engine::Text* path = EntryOf(ImagePaths, index);
        if (path && ShowPicture(Beside(Image), *path) && MakePixelPerfect) SetNativeSize(Image, Scale);
    }
};

}  // namespace UIBinding

class UGUIImageBinding : public UIBinding::PictureBinding<engine::Image> {};
class UGUIRawImageBinding : public UIBinding::PictureBinding<engine::RawImage> {};
class UGUIActiveImageBinding : public UIBinding::ActivePictureBinding<engine::Image> {};
class UGUIActiveRawImageBinding : public UIBinding::ActivePictureBinding<engine::RawImage> {};  // for scripts
class UGUIIndexActiveImageBinding : public UIBinding::IndexActivePictureBinding<engine::Image> {};
class UGUIIndexActiveRawImageBinding : public UIBinding::IndexActivePictureBinding<engine::RawImage> {
};  // for scripts

/// Also switches the button on or off.
class UGUIButtonSpriteInteractableBinding : public UGUIActiveImageBinding {
public:
    engine::Ref<engine::Button> Button;

protected:
    void ApplyNewValue(bool value) override;
};
