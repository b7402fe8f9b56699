/*
 * Changes scenes and accounts for scripts, and offers small helpers that mostly forward to other
 * classes. Both ways of changing scenes resume time first, so that a pause doesn't carry over into
 * the next scene.
 */
#include "game/boot/Utils.h"

#include "engine/scene/Scenes.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/boot/Level3.h"
#include "game/chat/AV.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/common/TimeFormatter.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/net/Server.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace ZQ {

void Utils::LoadLevel(const Text& levelName) {
    Messenger::Broadcast(MessengerName::MSG_PreLoadLevel, levelName);
    TimeEx::ResumeTime();
    // The loading scene takes its target from Level3::NextLevel, so the name must be set before
    // that scene is loaded.
    Level3::SetNextLevel(levelName);
    Messenger::Broadcast(MessengerName::MSG_UtilsLoadLevel);
    Scenes::Load("Level3");
}

void Utils::LoadToLevel1() {
    TimeEx::ResumeTime();
    Scenes::Load("Level1");
}

// Sets the new id, then drops what belongs to the old player: server calls, the room, weapon
// records, cached keys and the voice login. Level1 is loaded last, after all of this. The server
// and the room are touched only if they exist.
void Utils::SwitchAccount(const Text& newUserId) {
    Identifys::SetUserId(newUserId);
    if (Server::Exist()) Server::Inst()->ClearRPCData();
    if (auto* room = Scenes::Find<Photon::PhotonPlugin>()) room->Object()->Destroy();
    ClearStaleRecord();
    LocalUserProfile::ClearKeyCaches();
    AV::Logout();
    LoadToLevel1();
}

void Utils::ClearStaleRecord() { WeaponRecordHelper::ClearWeapon(); }

Ref<Tween> Utils::LoadingProgressEffect(LoadingPage* loadingPage, float useTime, float addPercentage) {
    const float start = loadingPage->LoadingProgress;
    const auto show = [=](float progress) { loadingPage->LoadingProgress = progress; };
    // The end is relative to the present length: a bar at 0.4 with an addition of 0.3 runs to 0.7.
    // Nothing here limits the sum to 1.
    auto tween = Tween::Between(loadingPage, start, start + addPercentage, show, useTime);
    tween->SetEase(Ease::Linear);
    return tween;
}

bool Utils::IsObjInCameraView(const Vector3& position, Camera* cam) {
    if (!cam) return false;
    const Vector3 seen = cam->WorldToViewport(position);
    // Viewport coordinates run from 0 to 1 across the picture, and z is the distance in front of
    // the camera. Points behind it or exactly on an edge don't count. Only the point is tested,
    // not the object's size or what hides it.
    return seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1 && seen.z > 0 && seen.z < cam->farPlane;
}

float Utils::CaclTechProgress(const Text& curPlane) {
    return TechRecordMgr::Inst()->CaclTechProgress(curPlane);
}

Text Utils::SecondToMinSecFormate(float timer, bool ingoreFirstZero) {
    return TimeFormatter::SecondToMinSecFormate(timer, ingoreFirstZero);
}

}  // namespace ZQ
