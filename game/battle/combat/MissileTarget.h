#pragma once

#include "engine/scene/SceneObject.h"

enum class LockState { Unlocked, Locking, Locked };

class TargetRect;

/// A unit as the player's missiles see it.
class MissileTarget : public engine::Component {
public:
    // By which share missiles lock on to this unit from less far, and more slowly.
    float InterferMLockRng = 0;
    float InterferMLockSpd = 0;

    void OnDisabled() override { UnLocked(); }

    LockState GetLockState() const { return _lockState; }
    /// The missile is so far away now, and will have locked on after so many seconds.
    void BeLocking(float distance, float time);
    void UnLocked();

private:
    void BeLockedByMis();
    /// The unit's frame on the HUD, if it has one.
    TargetRect* GetTargetRect() const;

    LockState _lockState = LockState::Unlocked;
};
