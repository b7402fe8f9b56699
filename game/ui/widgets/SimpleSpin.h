#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

/// Turns its object without end.
class SimpleSpin : public engine::Component {
public:
    engine::Vector3 SpinAxis;
    float Speed = 0;  // degrees a second for each unit of the axis
    /// Whether it also turns while the game is paused.
    bool IgnoreTimeScale = true;

    void Update() override {
        const float seconds = IgnoreTimeScale ? engine::Time::UnscaledDelta() : engine::Time::Delta();
        Object()->Rotate(SpinAxis * (Speed * seconds));
    }
};
