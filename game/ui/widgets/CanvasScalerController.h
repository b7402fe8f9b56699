#pragma once

#include "engine/ui/CanvasScaler.h"

/// Scales its canvas so that 1920 x 1080 units fit on every screen. On other proportions more is seen at the
/// sides, or above and below.
class CanvasScalerController : public engine::Component {
public:
    static constexpr float ReferenceWidth = 1920;
    static constexpr float ReferenceHeight = 1080;

    /// Whether the canvas is 1920 units wide, and at least 1080 high.
    static bool IsMatchWidth();
    // The size of the canvas in its own units.
    static float ActiveWidth();
    static float ActiveHeight();

    void OnCreated() override;
    /// Follows a window that is resized.
    void Update() override;

private:
    engine::Ref<engine::CanvasScaler> _scaler;
};
