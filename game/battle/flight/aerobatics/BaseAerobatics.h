#pragma once

#include "engine/scene/SceneObject.h"

class ExecuteOrder;
class PlayerControl5;

/// A manoeuvre: it takes the plane over from the player, and shows it to the camera from another side. It
/// gives the plane back as soon as it can be flown again, and then only brings the camera home.
class BaseAerobatics : public engine::Shared {
public:
    /// The plane begins a life.
    virtual void Init(ExecuteOrder* executeOrder);
    virtual void Prepare(bool isLeft) = 0;
    virtual void Update() = 0;
    /// The camera is home, or the next manoeuvre takes it from where it is.
    virtual void ResetEnd(bool normalEnd);

    /// Between -180 and 180, without traces of a turn.
    static float CorrectRot(float rot);

protected:
    /// How long this plane takes for what an ordinary one does in this time.
    float CalTime(float initTime) const { return _aeroTimePro * initTime; }

    void FlyForward();
    void SteerByStick();
    void GiveBack();

    // To the trails at the wing tips.
    void SendMsgEndingForTrail(float endingLeftTime) const;
    void SendMsgEndForTrail() const;

    engine::Ref<ExecuteOrder> _executeOrder;
    engine::Ref<PlayerControl5> _playerControl;
    engine::Ref<engine::SceneObject> _plane;
    engine::Ref<engine::SceneObject> _aeroRotate;    // in the plane: its model turns with it
    engine::Ref<engine::SceneObject> _cameraOffset;  // in the plane, too
    engine::Ref<engine::SceneObject> _cameraAero;    // in that one
    float _aeroTimePro = 1;
    bool _isGivenBack = false;
};
