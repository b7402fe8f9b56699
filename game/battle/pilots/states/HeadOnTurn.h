#pragma once

#include "engine/maths/Quaternion.h"

class AIEntity;

/// A target that comes near too fast to be aimed at: the pilot turns to meet it head-on instead. He decides
/// that once, when it gets very near.
class HeadOnTurn {
public:
    /// A frame of the turn; false when he is to aim.
    bool Fly(AIEntity* entity, float rotateSpeed);

private:
    static bool CanAimInTime(const AIEntity* entity, float rotateSpeed);

    bool _isVeryNear = false;
    bool _isVeryNearRotating = false;
    engine::Quaternion _veryNearRotation;
};
