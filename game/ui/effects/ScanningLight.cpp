/*
 * Moves a streak over the rectangle of an image, then hides it until the pause is over. Update
 * turns the time into size, range and alpha, and changes of range or alpha make the mesh outdated.
 * ModifyVertices then places the first quad by these values.
 */
#include "game/ui/effects/ScanningLight.h"

#include "engine/scene/Time.h"
#include "engine/ui/Image.h"

using namespace engine;

namespace Lumet::UGUI::Effects {

void ScanningLight::OnEnabled() {
    UIBaseEffect::OnEnabled();
    _time = 0;
}

void ScanningLight::SetRange(float range) {
    // The direction must be found before Change overwrites the old range. An equal range keeps the
    // last flipping.
    if (range != _range) _flipping = range < _range ? flippingData.Negative : flippingData.Positive;
    Change(_range, range);
}

/// Between two sweeps the mesh does not change, so it is not rebuilt.
void ScanningLight::Update() {
    _time += Time::Delta();
    // Stays at 1 during the pause, so range and alpha keep their values and cause no rebuild.
    const float progress = std::min(_time / duration, 1.0f);
    if (sizeRangeData.Use) size = sizeRangeData.Criterion * sizeRangeData.sizeCurve.Evaluate(progress);
    // Maps progress 0, 0.5 and 1 to -1, 0 and 1.
    SetRange(2 * (rangeCurve.IsEmpty() ? progress : rangeCurve.Evaluate(progress)) - 1);
    SetAlpha(progress < 1 ? fadeCurve.Evaluate(progress) : 0);
    if (_time >= duration + PuaseTime) _time = 0;
}

/// Turns the first quad of the image into the streak. Across its way it is as wide as the rectangle.
void ScanningLight::ModifyVertices(Vertices& vertices) {
    if (vertices.size() < 6 || !dynamic_cast<Image*>(Target())) return;
    const Rect area = Area();
    const bool isHorizontal = axis == LayoutAxis::Horizontal;
    const float half = size > 0 ? size : 1;
    Vector2 halfSize = area.Size() / 2, middle = area.Center();
    if (isHorizontal) {
        // The streak stays inside at both ends: in a width of 200 around 0, with half 10 and range
        // -1, its middle is -90 and it covers -100 to -80.
        middle.x += (halfSize.x - half) * _range;
        halfSize.x = half;
    } else {
        middle.y += (halfSize.y - half) * _range;
        halfSize.y = half;
    }
    // A negative half size swaps the corners while their texture coordinates stay, which mirrors
    // the picture.
    if (flippingData.Use && (_flipping == Flipping::Horizontal || _flipping == Flipping::Both))
        halfSize.x *= -1;
    if (flippingData.Use && (_flipping == Flipping::Vertical || _flipping == Flipping::Both))
        halfSize.y *= -1;
    constexpr Vector2 Corners[] = {{-1, -1}, {-1, 1}, {1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    for (size_t i = 0; i < std::size(Corners); ++i) {
        vertices[i].position = middle + Corners[i] * halfSize;
        vertices[i].color.a = Color(1, 1, 1, _alpha).To32().a;
    }
}

}  // namespace Lumet::UGUI::Effects
