#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/SceneObject.h"

/// Levels the wings when the player does not turn, and in his first flight also the nose when he does not
/// steer.
class PlayerBalanceKeeper {
public:
    explicit PlayerBalanceKeeper(engine::SceneObject* plane) : _plane(plane) {}

    /// Levels the plane a little, in each frame in which the player leaves it alone.
    void AutoKeepBalance(const engine::Vector3& input);

private:
    enum class KeepBalanceState { None, Prepare, Running };

    bool NeedAdjustBalance(const engine::Vector3& input);
    void Level();
    void LevelNose(const engine::Vector3& input);
    float Roll() const;  // how far the plane is banked to either side, in degrees
    float CalcRotateSpeedToKeepBalance() const;

    engine::Ref<engine::SceneObject> _plane;
    KeepBalanceState _state = KeepBalanceState::None;
    engine::Vector3 _lastInput;
    int _calls = 0;        // calls since the wings were last looked at
    float _restsFor = 0;   // seconds since the player last steered
    float _noseSpeed = 0;  // degrees a second
};
