/*
 * Borrows the player's plane and the movie camera for a film clip and gives them back afterwards.
 * PlayPlayerBeginAnim hangs both on the rig and waits until the clip ends or another camera takes
 * over; FinishPlayerBeginAnim then undoes what CarryPlane and CarryCamera changed. IsPlaying spans
 * all of it, and ControlInputMgr gives no steering while it is set.
 */
#include "game/battle/flight/EnterAnimMgr.h"

#include <algorithm>

#include "game/battle/flight/CameraManager.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/ui/widgets/FadeControl.h"

using namespace engine;

Routine EnterAnimMgr::PlayPlayerBeginAnim(bool revive) {
    // Set before the fade, so that steering is already off; each early return has to clear it, or
    // the player couldn't steer again.
    IsPlaying = true;
    if (revive) {
        FadeControl::Inst()->FadeOutThenFadeIn(true);
        co_await RealSeconds(0.5f);
        const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
        if (!player || !player->Action->IsAlive()) {  // the plane was shot down before it was shown
            IsPlaying = false;
            co_return;
        }
    }
    Messenger::Broadcast(MessengerName::MSG_ToggleHUD, true);
    _player = BattlefieldUnitsMgr::Inst()->Player();
    if (!_player) {
        Log::Error("Player Is Null");
        IsPlaying = false;
        CameraManager::Inst()->ChangeToTempCamera(false);
        co_return;
    }
    ResetHierarchy();
    CarryPlane();
    CarryCamera();
    LightPlane();
    PlayClip();
    WasPlayedOnce = true;
    CameraManager* cameras = CameraManager::Inst();
    while (Animation->IsPlaying() && cameras->CurrentCamera() == cameras->movieCamera) co_await NextFrame();
    FinishPlayerBeginAnim();
}

void EnterAnimMgr::ResetHierarchy() {
    ActorTrans->SetActive(true);
    Extensions::LocalIdentity(ActorTrans);
    Extensions::LocalIdentity(UnitTrans);
    Extensions::LocalIdentity(CameraTrans);
    CameraTrans->SetLocalPosition({0, 0, 200});
}

void EnterAnimMgr::CarryPlane() {
    _playerParent = _player->Parent();
    // The rig goes to the plane before the plane becomes its child. Clearing the plane's local
    // pose then leaves it in place, instead of pulling it to where the rig was.
    Object()->SetPosition(_player->Position());
    Object()->SetRotation(_player->Rotation());
    _player->SetParent(UnitTrans);
    Extensions::LocalIdentity(_player);
}

void EnterAnimMgr::CarryCamera() {
    CameraManager* cameras = CameraManager::Inst();
    Camera* camera = cameras->movieCamera;
    _nearClipPlaneBackup = camera->nearPlane;
    camera->nearPlane = GameEtcCfgMgr::Inst()->EnterAnimCameraNCP;
    _cameraParent = camera->Object()->Parent();
    camera->Object()->SetParent(CameraTrans);
    Extensions::LocalIdentity(camera->Object());
    // The clip ends with CameraTrans at (0, 2.5, -16.5). If mainCamera stands at (0, 3, -18), this
    // offset is (0, 0.5, -1.5); both add up to its place, so the change to mainCamera shows no
    // jump.
    camera->Object()->SetLocalPosition(cameras->mainCamera->Object()->LocalPosition() - _animMovieCameraEnd);
    cameras->ShowMovieCamera();
}

/// The camera flies on the plane's right. Where the sun shines there, the lamp would burn the plane white.
void EnterAnimMgr::LightPlane() {
    // A light's forward is the way its rays go, so a negative product means that they come from
    // the right, here by more than about 14 degrees.
    const auto isSunThere = [this](const Light* light) {
        return light->kind == LightKind::Directional &&
               Vector3::Dot(light->Object()->Forward(), _player->Right()) < -0.25f;
    };
    Lamp->SetEnabled(std::ranges::none_of(Light::All(), isSunThere));
}

void EnterAnimMgr::PlayClip() {
    // The index counts from zero, the clip names from one: 0 plays PlayerEnterAnim1.
    const int place = LuaEnvManager::Inst()->FuncMgr().GetEnterAnimIdx(Photon::GameRoomMgr::Inst()->GameMode,
                                                                       Animation->ClipCount());
    Animation->Play("PlayerEnterAnim" + std::to_string(place + 1));
}

void EnterAnimMgr::FinishPlayerBeginAnim() {
    // The plane may be gone when the film was cut short; camera and rig are restored all the same.
    if (_player) _player->SetParent(_playerParent);
    CameraManager* cameras = CameraManager::Inst();
    cameras->movieCamera->nearPlane = _nearClipPlaneBackup;
    cameras->movieCamera->Object()->SetParent(_cameraParent);
    cameras->UnShowMovieCamera();
    ActorTrans->SetActive(false);
    IsPlaying = false;
}
