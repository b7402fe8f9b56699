#pragma once

#include "engine/render/Camera.h"
#include "engine/ui/Rectangle.h"

/// Lets a background cover the whole canvas, in its own proportions.
class UGUIBackgroundSizeAdapter : public engine::Component {
public:
    engine::Ref<engine::Rectangle> rect;
    engine::Vector2 originalSize = engine::Vector2::One;
    /// Covers this in place of the canvas.
    bool useFixedSize = false;
    engine::Vector2 fixedSize = engine::Vector2::One;

    void OnEnabled() override { AdapteSize(); }

    void AdapteSize();
    /// By how much the item must grow to cover the screen.
    static float CalcAdaptScale(const engine::Vector2& screenActiveSize,
                                const engine::Vector2& itemOriginalSize);
};

/// Places a picture in the world so far from the camera, its parent, that it fills the view.
class BackgroundPosition : public engine::Component {
public:
    engine::Vector2 backgroundSize;
    engine::Ref<engine::Camera> camera3d;

    void Start() override { RepositionBackground(); }

    void RepositionBackground();
};
