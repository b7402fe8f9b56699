/*
 * Derives a canvas's scale from the picture's size and refits the canvas when a setting changes.
 */
#include "engine/ui/CanvasScaler.h"

#include "engine/ui/Canvas.h"

namespace engine {

void CanvasScaler::SetReference(const Vector2& size) {
    _reference = size;
    Apply();
}

void CanvasScaler::SetMatch(float match) {
    _match = match;
    Apply();
}

float CanvasScaler::ScaleFor(const Vector2& picture) const {
    const Vector2 ratio = picture / _reference;
    // Ratios 2 and 1 with match 0.5 give √2, about 1.41.
    return std::pow(ratio.x, 1 - _match) * std::pow(ratio.y, _match);
}

void CanvasScaler::Apply() {
    if (auto* canvas = Object()->Get<Canvas>()) canvas->Fit();
}

}  // namespace engine
