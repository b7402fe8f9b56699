#pragma once

#include "engine/scene/SceneObject.h"

class ExecuteOrder;
class PlayerControl5;

/// A manoeuvre: it takes the plane over from the player, and shows it to the camera from another side. It
/// gives the plane back as soon as it can be flown again, and then only brings the camera home.
class BaseAerobatics : public engine::Shared {
public:
    /// Runs whenever the plane begins a life.
    virtual void Init(ExecuteOrder* executeOrder);
    virtual void Prepare(bool isLeft) = 0;
    virtual void Update() = 0;
    /// Runs when the camera is home, or when the next manoeuvre takes it over where it is.
    virtual void ResetEnd(bool normalEnd);

    /// The same angle between -180 and 180; tiny ones become 0.
    static float CorrectRot(float rot);

protected:
    /// How long this plane takes for what takes an ordinary one so many seconds.
    float CalTime(float initTime) const { return _aeroTimePro * initTime; }

    void FlyForward();
    void SteerByStick();
    void GiveBack();

    // Tells the trails at the wing tips when the roll will be over.
    void SendMsgEndingForTrail(float endingLeftTime) const;
    void SendMsgEndForTrail() const;

    engine::Ref<ExecuteOrder> _executeOrder;
    engine::Ref<PlayerControl5> _playerControl;
    engine::Ref<engine::SceneObject> _plane;
    engine::Ref<engine::SceneObject> _aeroRotate;    // a node in the plane; the model turns with it
    engine::Ref<engine::SceneObject> _cameraOffset;  // a node in the plane, too
    engine::Ref<engine::SceneObject> _cameraAero;    // a node in _cameraOffset
    float _aeroTimePro = 1;
    bool _isGivenBack = false;
};
