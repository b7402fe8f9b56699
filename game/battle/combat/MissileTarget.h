#pragma once

#include "engine/scene/SceneObject.h"

enum class LockState { Unlocked, Locking, Locked };

class TargetRect;

/// A unit as the player's missiles see it.
class MissileTarget : public engine::Component {
public:
    // By which part others lock on to it from less far, and more slowly.
    float InterferMLockRng = 0;
    float InterferMLockSpd = 0;

    void OnDisabled() override { UnLocked(); }

    LockState GetLockState() const { return _lockState; }
    /// It will be locked after so many seconds. The missile is so far away now.
    void BeLocking(float distance, float time);
    void UnLocked();

private:
    void BeLockedByMis();
    /// Its frame on the HUD, if it has one.
    TargetRect* GetTargetRect() const;

    LockState _lockState = LockState::Unlocked;
};
