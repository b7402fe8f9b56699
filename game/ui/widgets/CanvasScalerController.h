#pragma once

#include "engine/ui/CanvasScaler.h"

/// Beside a canvas: shows all of 1920 x 1080 units on every screen. What is left over is seen beside them on
/// wide screens, and above and below on high ones.
class CanvasScalerController : public engine::Component {
public:
    static constexpr float ReferenceWidth = 1920;
    static constexpr float ReferenceHeight = 1080;

    /// Whether the screen shows just the reference width.
    static bool IsMatchWidth();
    // The size of such a canvas.
    static float ActiveWidth();
    static float ActiveHeight();

    void OnCreated() override;
    /// Windows can be resized.
    void Update() override;

private:
    engine::Ref<engine::CanvasScaler> _scaler;
};
