#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/SceneObject.h"

/// Levels the wings when the player does not turn.
class PlayerBalanceKeeper {
public:
    explicit PlayerBalanceKeeper(engine::SceneObject* plane) : _plane(plane) {}

    /// Each frame, with what the player does.
    void AutoKeepBalance(const engine::Vector3& input);

private:
    enum class KeepBalanceState { None, Prepare, Running };

    bool NeedAdjustBalance(const engine::Vector3& input);
    void Level();
    float Roll() const;  // without its sign
    float CalcRotateSpeedToKeepBalance() const;

    engine::Ref<engine::SceneObject> _plane;
    KeepBalanceState _state = KeepBalanceState::None;
    engine::Vector3 _lastInput;
    int _calls = 0;  // since the last look at the wings
};
