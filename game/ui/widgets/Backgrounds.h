#pragma once

#include "engine/render/Camera.h"
#include "engine/ui/Rectangle.h"

/// Makes a background cover the whole canvas, without changing its proportions.
class UGUIBackgroundSizeAdapter : public engine::Component {
public:
    engine::Ref<engine::Rectangle> rect;
    engine::Vector2 originalSize = engine::Vector2::One;
    /// Whether it covers a fixed size instead of the canvas.
    bool useFixedSize = false;
    engine::Vector2 fixedSize = engine::Vector2::One;

    void OnEnabled() override { AdapteSize(); }

    void AdapteSize();
    /// The factor by which the item must grow to cover the screen.
    static float CalcAdaptScale(const engine::Vector2& screenActiveSize,
                                const engine::Vector2& itemOriginalSize);
};

/// Places a picture in the world at a distance from the camera, its parent, at which it fills the view.
/// For scripts.
class BackgroundPosition : public engine::Component {
public:
    engine::Vector2 backgroundSize;
    engine::Ref<engine::Camera> camera3d;

    void Start() override { RepositionBackground(); }

    void RepositionBackground();
};
