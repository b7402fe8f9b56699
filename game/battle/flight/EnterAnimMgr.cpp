#include "game/battle/flight/EnterAnimMgr.h"

#include "game/battle/flight/CameraManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

Routine EnterAnimMgr::PlayPlayerBeginAnim(bool revive) {
    Messenger::Broadcast(MessengerName::MSG_ToggleHUD, true);
    CameraManager* cameras = CameraManager::Inst();
    cameras->ChangToCamera(cameras->mainCamera);
    WasPlayedOnce = true;
    co_return;
}
