#pragma once

#include "engine/maths/Color.h"
#include "engine/maths/Curve.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ScrollView.h"

struct ColorTweenSetting {
    engine::Color From;
    engine::Color To;
    float Duration = 0.2f;
    engine::Curve Ease = engine::Curve::Linear(0, 0, 1, 1);
};

/// Shows the handle of its vertical scroll bar while the content moves.
class CustomScrollRect : public engine::ScrollView {
public:
    /// The handle's colours: at rest, and while the content moves.
    ColorTweenSetting m_Color;
    /// The content counts as resting when its speed is below the square of this.
    float m_VelocityThreshold = 5;

    void OnDisabled() override;
    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;
    void OnWheel(float notches) override;

private:
    /// None when all content is in sight.
    engine::Graphic* Handle() const;
    void HideOnceStill(float seconds);
    engine::Routine OnStopMove(float seconds);
    void Animation(const engine::Color& color);

    engine::Ref<engine::Tween> _fade;
};
