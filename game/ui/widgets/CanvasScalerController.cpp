/*
 * Chooses whether the canvas matches the screen's width or height, and computes the resulting
 * canvas size statically, so other code can ask without an instance.
 */
#include "game/ui/widgets/CanvasScalerController.h"

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {
// The sums use whole numbers, so that exact results are not rounded up.
float ScreenWidth() { return static_cast<float>(Screen::Width()); }
float ScreenHeight() { return static_cast<float>(Screen::Height()); }
}  // namespace

bool CanvasScalerController::IsMatchWidth() { return Screen::Aspect() <= ReferenceWidth / ReferenceHeight; }

float CanvasScalerController::ActiveWidth() {
    // A screen of 2436 x 1125 is wider than 16:9, so the height stays 1080 and the width is
    // 2338.56, rounded up to 2339.
    return IsMatchWidth() ? ReferenceWidth : std::ceil(ReferenceHeight * ScreenWidth() / ScreenHeight());
}
float CanvasScalerController::ActiveHeight() {
    return IsMatchWidth() ? std::ceil(ReferenceWidth * ScreenHeight() / ScreenWidth()) : ReferenceHeight;
}

void CanvasScalerController::OnCreated() {
    _scaler = Object()->Need<CanvasScaler>();
    Update();
}

void CanvasScalerController::Update() {
    const float match = IsMatchWidth() ? 0 : 1;
    // Update runs each frame, so the scaler is touched only when the match changes.
    if (_scaler->Match() != match) _scaler->SetMatch(match);
}
