/*
 * Puts coloured, shifted copies of a text into the same mesh ahead of the text itself, so that
 * they are drawn behind it. ModifyVertices notes the number of vertices of the text in `_count`,
 * and each later step relies on the text being the last `_count` vertices. AddCopy keeps this true
 * by moving the text to the new end. A copy added later therefore lies in front of earlier ones,
 * which is why the shadow is added before the outline.
 */
#include "game/ui/effects/OutlineShadow.h"

using namespace engine;

namespace Lumet::UGUI::Effects {

namespace {

Vector2 Clamped(const Vector2& value, float low, float high) {
    return {std::clamp(value.x, low, high), std::clamp(value.y, low, high)};
}

/// Adds a copy of the text, which is the last `count` vertices, behind it. Returns the copy.
std::span<UiVertex> AddCopy(UIBaseEffect::Vertices& vertices, size_t count, const Color& color,
                            const Vector2& distance, bool usesGraphicAlpha) {
    // With 6 vertices of text after a shadow of 6, start is 6: the list grows to 18, the text is
    // written to 12 and up, and its old place from 6 to 11 becomes the new copy.
    const size_t start = vertices.size() - count;
    vertices.resize(vertices.size() + count);
    // The span points into the list, so it must be taken after the resize, which can move the
    // memory.
    const std::span copy(&vertices[start], count);
    std::ranges::copy(copy, vertices.begin() + static_cast<ptrdiff_t>(start + count));
    const Color32 tone = color.To32();
    for (UiVertex& vertex : copy) {
        const int alpha = usesGraphicAlpha ? tone.a * vertex.color.a / 255 : vertex.color.a;
        vertex.color = {tone.r, tone.g, tone.b, static_cast<uint8_t>(alpha)};
        vertex.position += distance;
    }
    return copy;
}

/// Makes letters larger on each side. Blanks have no height, and stay as they are.
void Expand(std::span<UiVertex> letters, const Vector2& size) {
    // Expects six vertices for each letter, beginning at the upper left and going round by the
    // right. A size of 2 by 2 makes a letter of 10 by 20 one of 14 by 24.
    constexpr Vector2 Outwards[] = {{-1, 1}, {1, 1}, {1, -1}, {1, -1}, {-1, -1}, {-1, 1}};
    for (size_t letter = 0; letter + 6 <= letters.size(); letter += 6) {
        // Compares the upper left with the lower left corner.
        if (Approximately(letters[letter].position.y, letters[letter + 4].position.y)) continue;
        for (size_t i = 0; i < 6; ++i) letters[letter + i].position += Outwards[i] * size;
    }
}

}  // namespace

void OutlineShadow::SetoutlineEffectDistance(const Vector2& distance) {
    // Limits the value before comparing it with the old one: setting 700 and then 800 stores 600
    // both times, and the second call rebuilds nothing.
    Change(_outlineEffectDistance, Clamped(distance, -MaxEffectDistance, MaxEffectDistance));
}

void OutlineShadow::SetshadowEffectDistance(const Vector2& distance) {
    Change(_shadowEffectDistance, Clamped(distance, -MaxEffectDistance, MaxEffectDistance));
}

void OutlineShadow::SetExpandSize(const Vector2& size) {
    Change(_expandSize, Clamped(size, 0, std::numeric_limits<float>::max()));
}

void OutlineShadow::ModifyVertices(Vertices& vertices) {
    // Must be read before any copy is added, as it stands for the text alone from here on.
    _count = vertices.size();
    if (_count == 0) return;
    switch (_effect) {
        case Effect::None:
            return;
        case Effect::Shadow:
            return AddShadow(vertices);
        case Effect::Outline:
            // Four diagonal copies make the mesh five times as large.
            for (const Vector2& way : {Vector2(1, 1), Vector2(1, -1), Vector2(-1, 1), Vector2(-1, -1)})
                AddOutline(vertices, way * _outlineEffectDistance);
            return;
        case Effect::OutlineAndShadow:
            // A copy at distance zero would lie exactly behind the text, so it is left out.
            if (_shadowEffectDistance != Vector2::Zero) AddShadow(vertices);
            if (_outlineEffectDistance != Vector2::Zero) AddRoundOutline(vertices);
    }
}

void OutlineShadow::AddShadow(Vertices& vertices) const {
    const auto shadow =
        AddCopy(vertices, _count, _shadowEffectColor, _shadowEffectDistance, _shadowUseGraphicAlpha);
    if (_usePointProjection) Expand(shadow, _expandSize);
}

void OutlineShadow::AddOutline(Vertices& vertices, const Vector2& distance) const {
    AddCopy(vertices, _count, _outlineEffectColor, distance, _outlineUseGraphicAlpha);
}

/// The circles begin inside; every other one is turned by half a step.
void OutlineShadow::AddRoundOutline(Vertices& vertices) const {
    for (int circle = 1; circle <= _circleCount; ++circle) {
        // With 2 circles, 3 first samples and an increment of 2, the circles have 3 and 5 copies,
        // at half and at the full distance.
        const int copies = _firstSample + (circle - 1) * _sampleIncrement;
        const float step = 2 * Pi / static_cast<float>(copies);
        const Vector2 radius =
            _outlineEffectDistance * (static_cast<float>(circle) / static_cast<float>(_circleCount));
        for (int i = 0; i < copies; ++i) {
            // Three copies are 120 degrees apart, and the half step puts them at 60, 180 and 300
            // degrees. The second circle begins at 0.
            const float angle = (static_cast<float>(i) + (circle % 2 == 1 ? 0.5f : 0)) * step;
            AddOutline(vertices, radius * Vector2(std::cos(angle), std::sin(angle)));
        }
    }
}

}  // namespace Lumet::UGUI::Effects
