#pragma once

#include "engine/scene/SceneObject.h"
#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIMoveStateParam.h"

/// A manoeuvre between two attacks: for some time the pilot flies a way that the place of his target
/// suggests.
class AIMoveStateBeta : public State {
public:
    /// Before it is flown for the first time.
    void InitMoveState(AIMoveStateType type);
    AIMoveStateType MSType() const { return _msType; }

    /// Whether the pilot hurries, and by which factor.
    bool IsSpeedUp() const { return _isSpeedUp; }
    float SpeedScale() const { return _speedScale; }

    void AIEnter(AIEntity* entity) override;
    void AIExit(AIEntity* entity) override;

    /// The pilot begins a manoeuvre that suits where he is. Without any he goes on with what he does.
    static void SwitchState(AIEntity* entity);
    /// Where the plane is, seen from its target: from 1, ahead to the right, clockwise to 8, ahead to the
    /// left; 0 without a target.
    static int DetectTargetArea(const AIEntity* entity);
    static int DetectTargetArea(const engine::SceneObject* plane, const engine::SceneObject* target);

protected:
    const AIMoveStateParam* Param() const { return _param; }
    float RotateSpeed() const { return _rotateSpeed; }
    void ResetRotateSpeed(const AIEntity* entity);
    /// Where the manoeuvre leads now.
    engine::Quaternion GetRotationByMoveStateType(const AIEntity* entity) const;

private:
    void JudgeSpeedUp(const AIEntity* entity);

    AIMoveStateType _msType = AIMoveStateType::unknown;
    const AIMoveStateParam* _param = nullptr;
    bool _isSpeedUp = false;
    float _speedScale = 1;
    float _rotateSpeed = 0;
};
