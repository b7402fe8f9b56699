#include "game/battle/flight/CameraManager.h"

#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "game/battle/flight/TeammateView.h"
#include "game/battle/net/GameRoomMgr.h"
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
    if (_currentCamera == tempCamera && newCamera != tempCamera) TakeBack(tempCamera);
    for (Camera* camera : {_currentCamera.Get(), tempCamera.Get(), mainCamera.Get(), movieCamera.Get()})
        if (camera) camera->SetEnabled(false);
    newCamera->SetEnabled(true);
    _currentCamera = newCamera;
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
    if (CurrentCamera() != movieCamera) return;
    movieCamera->SetEnabled(false);
    movieCamera->SetDrawOrder(-100);
    TakeBack(movieCamera);
    ChangToCamera(mainCamera);
}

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

/// Whoever flies into land or sea has nothing else in view. The camera draws back until it shows where he
/// fell.
void CameraManager::DrawBack() {
    constexpr float Near = 150, Away = 150, Height = 45, Length = 1.5f;
    const Vector3 from = _tempParent->Position(), way = _tempParent->Forward();
    const auto crash = Physics::Ray(from, way, Near, LayerMgr::Ground());
    if (!crash) return;
    Vector3 place = crash->point - Away * Vector3(way.x, 0, way.z).Normalized() + Height * Vector3::Up;
    if (const auto hill = Physics::Line(from, place, LayerMgr::Ground()))
        place = Vector3::Lerp(from, hill->point, 0.8f);
    const auto show = [=, pivot = _tempParent, point = crash->point, up = _tempParent->Up()](float share) {
        pivot->SetPosition(Vector3::Lerp(from, place, share));
        pivot->LookAt(point, Vector3::Lerp(up, Vector3::Up, share));
    };
    Tween::Between(_tempParent, 0.0f, 1.0f, show, Length)->SetEase(Ease::OutQuad);
}

Routine CameraManager::Shake() {
    constexpr float Length = 5;
    for (float time = 0; time < Length && IsFree(); co_await NextFrame()) {
        time += Time::Delta();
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
    for (TeammateView teammates(view); IsFree(); co_await NextFrame())
        if (!TimeEx::IsPaused() && !(hasTeammates && teammates.Update()))
            view->Rotate({0, DegreesPerSecond * Time::Delta(), 0}, Space::World);
}
