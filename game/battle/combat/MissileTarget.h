#pragma once

#include "engine/scene/SceneObject.h"

/// A unit as missiles see it.
class MissileTarget : public engine::Component {
public:
    // By which part others lock on to it from less far, and more slowly.
    float InterferMLockRng = 0;
    float InterferMLockSpd = 0;
};
