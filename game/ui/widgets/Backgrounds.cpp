/*
 * Fits backgrounds to the view, one by resizing a UI rectangle, the other by choosing a distance
 * from a perspective camera.
 */
#include "game/ui/widgets/Backgrounds.h"

#include "engine/render/Screen.h"
#include "game/ui/widgets/CanvasScalerController.h"

using namespace engine;

void UGUIBackgroundSizeAdapter::AdapteSize() {
    if (!rect) return;
    const Vector2 canvas(CanvasScalerController::ActiveWidth(), CanvasScalerController::ActiveHeight());
    const Vector2 size = originalSize * CalcAdaptScale(useFixedSize ? fixedSize : canvas, originalSize);
    rect->SetSizeDelta({std::ceil(size.x), std::ceil(size.y)});
}

float UGUIBackgroundSizeAdapter::CalcAdaptScale(const Vector2& screenActiveSize,
                                                const Vector2& itemOriginalSize) {
    const Vector2 ratio = screenActiveSize / itemOriginalSize;
    // The larger ratio covers both sides: for a canvas of 1920 x 1080 and an item of 1000 x 1000,
    // 1.92 gives 1920 x 1920, while 1.08 would leave gaps at the sides.
    return std::max(ratio.x, ratio.y);
}

void BackgroundPosition::RepositionBackground() {
    if (!camera3d) return;
    // The visible height is limited by the picture's width too: 1600 x 1200 at an aspect of 16:9
    // gives 900, not 1200.
    const float height = std::min(backgroundSize.y, backgroundSize.x / Screen::Aspect());
    const float halfView = camera3d->fieldOfView / 2 * ToRadians;
    Object()->SetLocalPosition({0, 0, height / 2 / std::tan(halfView)});
}
