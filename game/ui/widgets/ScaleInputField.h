#pragma once

#include "engine/ui/InputField.h"
#include "game/ui/widgets/ScaleTween.h"

/// An input field that shrinks while it is pressed.
class ScaleInputField : public engine::InputField {
public:
    engine::Curve ForwardEase = engine::Curve::Linear(0, 0, 1, 1);
    engine::Curve ReverseEase{{{0, 0, 2, 2}, {0.7f, 2, 0.02159632f, 0.02159632f}, {1, 1, 0, 0}}};
    engine::Vector3 From = engine::Vector3::One;
    engine::Vector3 To{0.9f, 0.9f, 0.9f};
    float Delay = 0;
    /// Seconds of the way from To back to From.
    float ForwardDuration = 0.15f;
    /// Seconds of the way to To.
    float ReverseDuration = 0.05f;

    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;

    void PlayForward();
    void PlayReverse();

private:
    /// The object that shrinks; none while the field can't be used.
    engine::SceneObject* Target() const;

    ScaleTween _forward;
    ScaleTween _reverse;
};
