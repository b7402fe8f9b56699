#pragma once

#include "engine/ui/PointerEvent.h"

/// Turns its object all the time, except for a while after it was touched. For scripts.
class PlaneSpin : public engine::Component, public engine::IPointerDown, public engine::IPointerUp {
public:
    engine::Vector3 rotationsPerSecond{0, 0.1f, 0};
    float delayTime = 2;  // seconds after the end of a touch
    bool canSpin = true;

    void Update() override;
    void OnPointerDown(const engine::PointerEvent&) override { OnPress(true); }
    void OnPointerUp(const engine::PointerEvent&) override { OnPress(false); }

    void OnPress(bool pressed);
    void Spin() { canSpin = true; }
    void SetPlaneSpin() { delayTime *= 2; }
};
