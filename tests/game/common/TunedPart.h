/*
 * A component whose members mostly begin with telling values, so that a test can overwrite them,
 * load a saved text and see which ones return.
 */
#pragma once

#include "engine/maths/Curve.h"
#include "engine/scene/Component.h"
#include "game/common/Threshold.h"

/// Has members of every type that SerializeMonoObjects saves, and some that it ignores.
class TunedPart : public engine::Component {
public:
    int count = 3;
    float speed = 0.1f;
    double exact = 1.0 / 3;
    bool isLoud = true;
    engine::Text title;
    engine::Vector3 offset{0.04f, -1.26f, 0};
    engine::Quaternion turn;
    Threshold range{1, 2.5f};
    engine::Curve fade{{{0, 1, 0, -0.5f}, {2, 0, 0, 0}}};
    std::vector<int> list{1};

    float Weight() const { return _weight; }
    void SetWeight(float weight) { _weight = weight; }
    int Doubled() const { return 2 * count; }

private:
    // Private, so tests change and read it through SetWeight and Weight.
    float _weight = 7;
};
