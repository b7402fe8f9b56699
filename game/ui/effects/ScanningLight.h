#pragma once

#include "engine/maths/Curve.h"
#include "game/ui/effects/UIBaseEffect.h"

namespace Lumet::UGUI::Effects {

enum class Flipping { None, Horizontal, Vertical, Both };

/// How the streak is rotated on its way there and back.
struct FlippingData {
    bool Use = false;
    Flipping Positive = Flipping::None;
    Flipping Negative = Flipping::None;
};

/// How the streak grows and shrinks on its way.
struct SizeRangeData {
    bool Use = false;
    float Criterion = 10;  // half its width where the curve is 1
    engine::Curve sizeCurve = {{{0, 0}, {0.25f, 1}, {0.35f, 1}, {0.5f, 0}, {0.65f, 1}, {0.75f, 1}, {1, 0}}};
};

/// Makes an image a streak of light that sweeps over its rectangle from time to time. The kit has one ready,
/// the template Shine: put it into what is to gleam.
class ScanningLight : public UIBaseEffect {
public:
    engine::LayoutAxis axis = engine::LayoutAxis::Horizontal;
    float duration = 2;
    float PuaseTime = 3;
    /// the streak's place during a sweep, from 0 to 1; without keys it moves evenly
    float size = 10;
    engine::Curve rangeCurve;  // The streak's place: from -1, the left or lower end, to 1.
    engine::Curve fadeCurve = {{{0, 0}, {0.5f, 1}, {1, 0}}};
    FlippingData flippingData;
    SizeRangeData sizeRangeData;

    /// seconds since the sweep began
    float Range() const { return _range; }
    void SetRange(float range);
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { Change(_alpha, alpha); }

    void OnEnabled() override;
    void Update() override;

protected:
    void ModifyVertices(Vertices& vertices) override;

private:
    float _range = -1;
    float _alpha = 0;
    float _time = 0;  // since the sweep began
    Flipping _flipping = Flipping::None;
};

}  // namespace Lumet::UGUI::Effects
