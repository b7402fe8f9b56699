/*
 * Keeps the camera at DefaultLocalPosition plus three offsets. Other code changes the offsets
 * during a frame, directly or through the setters, and LateUpdate then applies them together.
 * StartOfZoomCameraCombine clears what the last life left and fits the zoom range to the plane.
 */
#include "game/battle/flight/ZoomCameraCombine.h"

#include "engine/scene/Time.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlaneSizeMgr.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitProperty.h"

using namespace engine;

void ZoomCameraCombine::OnCreated() {
    DefaultLocalPosition = Object()->LocalPosition();
    Camera* camera = Object()->Need<Camera>();
    camera->farPlane = CameraManager::FarClipPlane;
    camera->nearPlane = CameraManager::NearClipPlane;
}

void ZoomCameraCombine::StartOfZoomCameraCombine(const ExecuteOrder* executeOrder) {
    _playerControl = executeOrder->playerControl;
    _right = {};
    CurrentZoomRight = 0;
    CurrentZoomUp = ZoomUp;
    CurrentZoomForward = ZoomForward;
    CameraZoomVelocity = {};
    Object()->SetLocalPosition(DefaultLocalPosition);
    Object()->SetLocalRotation({});

    const PlayerPlaneAction* plane = executeOrder->playerPlaneAction;
    const float length = PlaneSizeMgr::Inst()->GetSize(plane->PlaneCode).z;
    // A length of 16.2 gives -7.5, one of 26.2 gives -8.5, so a longer plane lets the camera fall
    // further back. An acceleration of 1 gives a maximum of 1.4, and from 1.67 on it stays at 2.
    ZoomForwardMin = -7.5f - 0.1f * (length - 16.2f);
    ZoomForwardMax = Clamp(1.4f + 0.6f * (plane->PlaneProperty->Acceleration - 1) / 0.67f, 1.4f, 2.0f);
}

void ZoomCameraCombine::SetZoomCameraRight(float targetZoomRight, float zoomRightMax, AccDecParams params) {
    const bool isFlipFlopEnding =
        _playerControl->AerobaticType() == AerobaticType::FlipFlop && _playerControl->AerobaticLastStep;
    // params is a copy, so the change holds for this call only.
    if (isFlipFlopEnding) params.accTimeMin = params.accTimeMax;
    CurrentZoomRight = _right.getBDMoveValue(CurrentZoomRight, targetZoomRight, zoomRightMax, params);
}

void ZoomCameraCombine::SetZoomCameraForward(float targetZoomForward, float needTime) {
    CurrentZoomForward =
        SmoothDamp(CurrentZoomForward, targetZoomForward, CameraZoomVelocity.z, needTime, Time::Delta());
}

void ZoomCameraCombine::ResetZoomCameraRight() {
    CurrentZoomRight = 0;
    CameraZoomVelocity.x = 0;
}

void ZoomCameraCombine::LateUpdate() {
    const Vector3 place = DefaultLocalPosition + Vector3(CurrentZoomRight, CurrentZoomUp, CurrentZoomForward);
    // A single NaN or infinite offset makes the length non-finite, and the camera then stays where
    // it was.
    if (std::isfinite(place.SquaredLength())) Object()->SetLocalPosition(place);
}
