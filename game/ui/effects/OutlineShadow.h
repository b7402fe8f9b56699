#pragma once

#include "game/ui/effects/UIBaseEffect.h"

namespace Lumet::UGUI::Effects {

enum class Effect { None, Shadow, Outline, OutlineAndShadow };

/// Puts a shadow and an outline behind a text. A plain outline is four copies of it; beside a shadow it is
/// round, made of copies on circles.
class OutlineShadow : public UIBaseEffect {
public:
    static constexpr float MaxEffectDistance = 600;

    const engine::Color& outlineEffectColor() const { return _outlineEffectColor; }
    void SetoutlineEffectColor(const engine::Color& color) { Change(_outlineEffectColor, color); }
    const engine::Vector2& outlineEffectDistance() const { return _outlineEffectDistance; }
    void SetoutlineEffectDistance(const engine::Vector2& distance);
    /// Whether the outline of half-transparent letters is half transparent, too.
    bool outlineUseGraphicAlpha() const { return _outlineUseGraphicAlpha; }
    void SetoutlineUseGraphicAlpha(bool use) { Change(_outlineUseGraphicAlpha, use); }

    const engine::Color& shadowEffectColor() const { return _shadowEffectColor; }
    void SetshadowEffectColor(const engine::Color& color) { Change(_shadowEffectColor, color); }
    const engine::Vector2& shadowEffectDistance() const { return _shadowEffectDistance; }
    void SetshadowEffectDistance(const engine::Vector2& distance);
    bool shadowUseGraphicAlpha() const { return _shadowUseGraphicAlpha; }
    void SetshadowUseGraphicAlpha(bool use) { Change(_shadowUseGraphicAlpha, use); }

    Effects::Effect Effect() const { return _effect; }
    void SetEffect(Effects::Effect effect) { Change(_effect, effect); }

    // The round outline: how many circles, how many copies the innermost has, and how many more each next
    // one.
    int CircleCount() const { return _circleCount; }
    void SetCircleCount(int count) { Change(_circleCount, std::clamp(count, 1, 5)); }
    int FirstSample() const { return _firstSample; }
    void SetFirstSample(int count) { Change(_firstSample, std::clamp(count, 1, 4)); }
    int SampleIncrement() const { return _sampleIncrement; }
    void SetSampleIncrement(int count) { Change(_sampleIncrement, std::clamp(count, 1, 4)); }

    // Whether the letters of the shadow are larger, and by how much on each side.
    bool UsePointProjection() const { return _usePointProjection; }
    void SetUsePointProjection(bool use) { Change(_usePointProjection, use); }
    const engine::Vector2& ExpandSize() const { return _expandSize; }
    void SetExpandSize(const engine::Vector2& size);

protected:
    void ModifyVertices(Vertices& vertices) override;

private:
    void AddShadow(Vertices& vertices) const;
    void AddOutline(Vertices& vertices, const engine::Vector2& distance) const;
    void AddRoundOutline(Vertices& vertices) const;

    engine::Color _outlineEffectColor{0, 0, 0};
    engine::Vector2 _outlineEffectDistance{1, -1};
    bool _outlineUseGraphicAlpha = true;
    engine::Color _shadowEffectColor{0, 0, 0};
    engine::Vector2 _shadowEffectDistance;
    bool _shadowUseGraphicAlpha = true;
    Effects::Effect _effect = Effects::Effect::OutlineAndShadow;
    int _circleCount = 2;
    int _firstSample = 3;
    int _sampleIncrement = 2;
    bool _usePointProjection = true;
    engine::Vector2 _expandSize{2, 2};
    size_t _count = 0;  // vertices of the text itself
};

}  // namespace Lumet::UGUI::Effects
