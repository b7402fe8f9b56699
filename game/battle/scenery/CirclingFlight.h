#pragma once

#include "engine/scene/SceneObject.h"

/// Flies its plane round a place, leaning into the turn, with trails behind its wing tips.
class CirclingFlight : public engine::Component {
public:
    engine::Vector3 middle;
    float radius = 150;
    float speed = 80;      // metres a second; negative flies the other way round
    float startAngle = 0;  // degrees
    float climb = 6;       // how many metres it rises and falls
    float lean = 35;

    void Start() override;
    void Update() override;

private:
    float _angle = 0;
};
