/*
 * Keeps one battle camera enabled at a time and runs the view after the player's death. Switches
 * go through ChangToCamera, which tells listeners with MSG_CurrentCameraChanged. After a death the
 * free camera copies the current view, draws back and shakes if asked to, and then turns slowly
 * high above the place. These routines end by themselves once another camera is current, because
 * IsFree turns false.
 */
#include "game/battle/flight/CameraManager.h"

#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "game/battle/flight/TeammateView.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/LayerMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"

using namespace engine;

namespace {

void Place(SceneObject* object, const SceneObject* where) {
    object->SetPosition(where->Position());
    object->SetRotation(where->Rotation());
}

/// A place from which no land hides another one, if possible for who looks in this direction.
Vector3 FindView(const Vector3& seen, float direction) {
    constexpr float Away = 110, Spare = 1.2f, Heights[] = {50, 150};
    constexpr float Aside[] = {0, 30, -30, 60, -60, 90, -90, 135, -135, 180};
    // The ten directions are tried at the low height before the high one, those nearest to the old
    // view first.
    for (const float height : Heights)
        for (const float aside : Aside) {
            // For a direction of 90 degrees, the offset (0, 50, -110) becomes (-110, 50, 0), which
            // is behind a viewer who looks that way. The test line is 1.2 times as long, to keep
            // the camera off land just behind it.
            const Vector3 way = Quaternion::Euler(0, direction + aside, 0) * Vector3(0, height, -Away);
            if (!Physics::Line(seen, seen + Spare * way, LayerMgr::Ground())) return seen + way;
        }
    return seen + Away * Vector3::Up;
}

}  // namespace

float CameraManager::FarClipPlane = 18000;
float CameraManager::NearClipPlane = 5;
float CameraManager::NormalFieldView = 60;

void CameraManager::Construct() {
    for (Camera* camera : {tempCamera.Get(), movieCamera.Get()}) {
        if (!camera) continue;
        camera->farPlane = FarClipPlane;
        camera->nearPlane = NearClipPlane;
    }
}

Camera* CameraManager::CurrentCamera() {
    if (!_currentCamera) ChangToCamera(tempCamera);
    return _currentCamera;
}

void CameraManager::ChangToCamera(Camera* newCamera) {
    if (!newCamera) return Log::Info("ChangToCamera : none");
    Log::Info("ChangToCamera : " + newCamera->Object()->Name());
    // It may still hang on the pivot that DrawBack moves.
    if (_currentCamera == tempCamera && newCamera != tempCamera) TakeBack(tempCamera);
    for (Camera* camera : {_currentCamera.Get(), tempCamera.Get(), mainCamera.Get(), movieCamera.Get()})
        if (camera) camera->SetEnabled(false);
    newCamera->SetEnabled(true);
    _currentCamera = newCamera;
    // Sent last, so that listeners who ask for CurrentCamera get the new one.
    Messenger::Broadcast(MessengerName::MSG_CurrentCameraChanged);
}

void CameraManager::TakeBack(Camera* camera) {
    if (camera) camera->Object()->SetParent(Object());
}

void CameraManager::ChangeToTempCamera(bool cameraShake) {
    TakeBack(tempCamera);
    if (_currentCamera) {
        const SceneObject* view = _currentCamera->Object();
        Place(tempCamera->Object(), view);
        tempCamera->fieldOfView = _currentCamera->fieldOfView;
        tempCamera->farPlane = _currentCamera->farPlane;
        tempCamera->nearPlane = _currentCamera->nearPlane;
        tempCamera->layerMask = _currentCamera->layerMask | LayerMgr::LayerMask_Trail();
    }
    ChangToCamera(tempCamera);
    TakeBack(movieCamera);
    StopRoutines();  // he may be shot down again while the view still looks around
    StartRoutine(PlayerDieCameraMove(cameraShake));
}

void CameraManager::ShowMovieCamera() {
    if (mainCamera) {
        movieCamera->farPlane = mainCamera->farPlane;
        movieCamera->layerMask = mainCamera->layerMask | LayerMgr::LayerMask_Trail();
    }
    movieCamera->fieldOfView = NormalFieldView;
    if (UICamera) movieCamera->SetDrawOrder(UICamera->DrawOrder() - 1);
    movieCamera->Object()->SetActive(true);
    ChangToCamera(movieCamera);
}

void CameraManager::UnShowMovieCamera() {
    // After a death the free camera is current; going on to mainCamera then would cut LookAround
    // short.
    if (CurrentCamera() != movieCamera) return;
    movieCamera->SetEnabled(false);
    movieCamera->SetDrawOrder(-100);
    TakeBack(movieCamera);
    ChangToCamera(mainCamera);
}

// The camera first hangs on a pivot, so that DrawBack can move the pivot while Shake sets the
// camera's local angles, without one overwriting the other.
Routine CameraManager::PlayerDieCameraMove(bool cameraShake) {
    SceneObject* view = tempCamera->Object();
    const Vector3 deathPosition = view->Position();
    if (!_tempParent) _tempParent = SceneObject::Create("TempCameraParent");
    Place(_tempParent, view);
    view->SetParent(_tempParent);
    if (cameraShake) {
        DrawBack();
        co_await Shake();
    }
    TakeBack(tempCamera);
    co_await LookAround(deathPosition);
}

/// Right behind the plane there is nothing to see but fire or land.
void CameraManager::DrawBack() {
    constexpr float Length = 1.5f;
    const Vector3 smoke = BattlefieldUnitsMgr::Inst()->PlayerPosition() + 25 * Vector3::Up;
    const Vector3 from = _tempParent->Position(), place = FindView(smoke, _tempParent->Angles().y);
    // This point lies straight ahead, as far off as the smoke. Aiming from it towards the smoke
    // starts with the old direction, so the view doesn't jump.
    const Vector3 ahead = from + Vector3::Distance(from, smoke) * _tempParent->Forward();
    const Quaternion before = _tempParent->Rotation(), after = Quaternion::LookRotation(smoke - place);
    const auto show = [=, pivot = _tempParent](float share) {
        pivot->SetPosition(Vector3::Lerp(from, place, share));
        pivot->LookAt(Vector3::Lerp(ahead, smoke, share),
                      Quaternion::Slerp(before, after, share) * Vector3::Up);
    };
    // With land in between, the view cuts to its new place instead of flying through a hill.
    if (Physics::Line(from, place, LayerMgr::Ground()))
        show(1);
    else
        Tween::Between(_tempParent, 0.0f, 1.0f, show, Length)->SetEase(Ease::OutQuad);
}

Routine CameraManager::Shake() {
    constexpr float Length = 5;
    for (float time = 0; time < Length && IsFree(); co_await NextFrame()) {
        time += Time::Delta();
        // The shaking fades within the first second, from about one degree to nothing; for the
        // other four the local angles stay zero.
        const float strength = std::max(1 - time, 0.0f);
        tempCamera->Object()->SetLocalAngles(
            strength * Vector3(std::sin(17 * time), std::sin(20 * time), std::sin(34 * time)));
    }
}

Routine CameraManager::LookAround(Vector3 deathPosition) {
    constexpr float Height = 1500, DegreesPerSecond = 5;
    SceneObject* view = tempCamera->Object();
    view->SetPosition({deathPosition.x, Height, deathPosition.z});
    view->SetAngles({30, 0, 0});
    const bool hasTeammates = Photon::GameRoomMgr::Inst()->IsOnlineGame();
    // A full turn takes 72 seconds. Turning about the world's upright axis keeps the downward
    // pitch of 30 degrees, where the camera's own axis would tilt the horizon. While
    // TeammateView::Update returns true, the turning rests.
    for (TeammateView teammates(view); IsFree(); co_await NextFrame())
        if (!TimeEx::IsPaused() && !(hasTeammates && teammates.Update()))
            view->Rotate({0, DegreesPerSecond * Time::Delta(), 0}, Space::World);
}
