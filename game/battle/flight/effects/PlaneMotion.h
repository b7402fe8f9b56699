#pragma once

#include "engine/maths/Vector2.h"
#include "engine/scene/Component.h"

enum class SpeedStatus { Normal, SpeedUp, SpeedDown, None };

/// How a plane flies at this moment. Its flames, trails and rudders follow this, whoever flies it.
class PlaneMotion : public engine::Component {
public:
    SpeedStatus speedStatus = SpeedStatus::None;  // None until it flies
    float speed = 1;                              // as a share of the normal speed
    engine::Vector2 stick;                        // from -1 to 1: x turns it to the right, y lowers its nose
    float push = 0;                               // how hard it turns, from 0 to 1
};
