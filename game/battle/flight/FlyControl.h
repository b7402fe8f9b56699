#pragma once

#include "game/battle/flight/FlyCtlParams.h"
#include "game/battle/flight/MoveChannel.h"
#include "game/battle/flight/PlayerBalanceKeeper.h"

class ExecuteOrder;
class SpeedControl;
class ZoomCameraCombine;

/// Turns what the player does into motions: the plane turns, its model tilts, the camera moves aside. The
/// input is (right, down, 0) in radians of tilt.
class FlyControl : public engine::Shared {
public:
    using Vector3 = engine::Vector3;

    engine::Ref<FlyCtlParams> flyControlParams = engine::Make<FlyCtlParams>();
    Vector3 currentRotateSpeed;  // degrees a second, about the plane's own axes

    FlyControl(engine::SceneObject* thisTF, engine::SceneObject* modelTF);
    void initTransfomrAndScript(const ExecuteOrder* executeOrder);

    // The steps of a frame:

    void OnUpdate(const Vector3& input) { _input = input; }
    void setGravityMove(const Vector3& input, bool isAutoAdjust);
    void setFighterLocal(const Vector3& input, float maxAngleZ);
    void DoGeneralFollow() { setCameraOffset(); }
    void setCameraOffset();

    /// Stops the plane's turning in this frame.
    void ResetGravityParams();

    /// How hard the player pushes the stick, from 0 to 1.
    float GravityMovePro() const { return _gravityMovePro; }

    /// The same angle between -180 and 180; tiny ones become 0.
    static float CorrectRot(float angle);

private:
    // How far the stick is pushed, from -1 to 1.
    static float CalcInputProgressX(const Vector3& input);
    static float CalcInputProgressY(const Vector3& input);
    float Shaped(float progress) const;
    AccDecParams TiltParams() const;

    engine::Ref<engine::SceneObject> _plane;
    engine::Ref<engine::SceneObject> _model;
    engine::Ref<ZoomCameraCombine> _zoomCameraCombine;
    engine::Ref<SpeedControl> _speedControl;
    PlayerBalanceKeeper _balanceKeeper;

    Vector3 _input;
    float _gravityMovePro = 0;
    MoveChannel _pitchRate;
    MoveChannel _yawRate;
    MoveChannel _modelPitch;
    MoveChannel _modelYaw;
    MoveChannel _modelBank;
};
