#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIMoveStateParam.h"

/// A manoeuvre between two attacks: for some time the pilot flies a way that the place of his target
/// suggests.
class AIMoveStateBeta : public State {
public:
    /// Before it is flown for the first time.
    void InitMoveState(AIMoveStateType type) { _msType = type; }
    AIMoveStateType MSType() const { return _msType; }

    /// Whether the pilot hurries, and by which factor.
    bool IsSpeedUp() const { return _isSpeedUp; }
    float SpeedScale() const { return _speedScale; }

    void AIEnter(AIEntity* entity) override;
    /// Flies on, until it is time for the next attack.
    bool AIExcute(AIEntity* entity) final;
    void AIExit(AIEntity* entity) override;

    /// The pilot begins a manoeuvre that suits where he is. Without any he goes on with what he does.
    static void SwitchState(AIEntity* entity);
    /// Where the plane is, seen from its target: from 1, ahead to the right, clockwise to 8, ahead to the
    /// left; 0 without a target.
    static int DetectTargetArea(const AIEntity* entity);
    static int DetectTargetArea(const engine::SceneObject* plane, const engine::SceneObject* target);

protected:
    /// A frame of the manoeuvre.
    virtual void Fly(AIEntity* entity) = 0;

    /// None for a manoeuvre that the table lacks.
    const AIMoveStateParam* Param() const;
    /// Where the table says that it leads now; straight on when it says nothing.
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
