#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIMoveStateParam.h"

/// A manoeuvre between two attacks: for some seconds the pilot flies a way that depends on where his target
/// is.
class AIMoveStateBeta : public State {
public:
    /// Sets the kind of manoeuvre, before it is flown for the first time.
    void InitMoveState(AIMoveStateType type) { _msType = type; }
    AIMoveStateType MSType() const { return _msType; }

    /// Whether the pilot flies faster than usual, and by which factor.
    bool IsSpeedUp() const { return _isSpeedUp; }
    float SpeedScale() const { return _speedScale; }

    void AIEnter(AIEntity* entity) override;
    /// Flies a frame, until it is time for the next attack.
    bool AIExcute(AIEntity* entity) final;
    void AIExit(AIEntity* entity) override;

    /// Begins a manoeuvre that suits where the pilot is. When there is none, he goes on with the present one.
    static void SwitchState(AIEntity* entity);
    /// Where the plane is, seen from its target: from 1, ahead to the right, clockwise to 8, ahead to the
    /// left; 0 without a target.
    static int DetectTargetArea(const AIEntity* entity);
    static int DetectTargetArea(const engine::SceneObject* plane, const engine::SceneObject* target);

protected:
    /// Flies a frame of the manoeuvre.
    virtual void Fly(AIEntity* entity) = 0;

    /// None for a manoeuvre that the table lacks.
    const AIMoveStateParam* Param() const;
    /// The heading that the table gives this manoeuvre now; straight on when it gives none.
    engine::Quaternion GetRotationByMoveStateType(const AIEntity* entity) const;
    void Steer(AIEntity* entity, const engine::Quaternion& heading) const;
    float RotateSpeed() const { return _rotateSpeed; }
    static void SwitchStateWithout(AIEntity* entity, std::span<const AIMoveStateType> ignoreList);

private:
    void JudgeSpeedUp(const AIEntity* entity);
    void ResetRotateSpeed(const AIEntity* entity);
    static float ReferenceYaw(const AIEntity* entity, const AIMoveStateParam& param);

    AIMoveStateType _msType = AIMoveStateType::unknown;
    bool _isSpeedUp = false;
    float _speedScale = 1;
    float _rotateSpeed = 0;
};
