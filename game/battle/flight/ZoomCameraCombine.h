#pragma once

#include "engine/render/Camera.h"
#include "game/battle/flight/MoveChannel.h"

class ExecuteOrder;
class PlayerControl5;

/// Places the camera behind the player's plane. Whatever moves it writes its offsets here.
class ZoomCameraCombine : public engine::Component {
public:
    engine::Vector3 DefaultLocalPosition;  // where the camera is when nothing moves it

    // How far the camera is from there.
    float CurrentZoomRight = 0;
    float CurrentZoomUp = 0;
    float CurrentZoomForward = 0;

    // Its offsets at the beginning of a life.
    float ZoomForward = 0;
    float ZoomUp = 0;

    // How far the speed may move it along the view.
    float ZoomForwardMax = 1.8f;
    float ZoomForwardMin = -6;

    engine::Vector3 CameraZoomVelocity;

    void OnCreated() override;
    /// Runs whenever the plane begins a life.
    void StartOfZoomCameraCombine(const ExecuteOrder* executeOrder);

    void SetZoomCameraRight(float targetZoomRight, float zoomRightMax, AccDecParams params);
    void SetZoomCameraForward(float targetZoomForward, float needTime);
    void ResetZoomCameraRight();

    void LateUpdate() override;

private:
    engine::Ref<PlayerControl5> _playerControl;
    MoveChannel _right;
};
