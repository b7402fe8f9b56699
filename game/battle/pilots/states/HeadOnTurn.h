#pragma once

#include "engine/maths/Quaternion.h"

class AIEntity;

/// Decides how a pilot handles a target that comes near too fast to be aimed at: he turns to meet it head-on.
/// He decides that once, when it gets very near.
class HeadOnTurn {
public:
    /// Flies a frame of the turn. False when the pilot is to aim instead.
    bool Fly(AIEntity* entity, float rotateSpeed);

private:
    static bool CanAimInTime(const AIEntity* entity, float rotateSpeed);

    bool _isVeryNear = false;
    bool _isVeryNearRotating = false;
    engine::Quaternion _veryNearRotation;
};
