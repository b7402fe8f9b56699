#include "game/battle/net/CloudContainer.h"

#include "engine/core/PerRun.h"
#include "game/battle/net/CloudMsgBridge_Offline.h"
#include "game/battle/net/CloudMsgBridge_Online.h"
#include "game/battle/net/GameRoomMgr.h"

using namespace engine;

CloudContainer::CloudContainer()
    : _onlineMsgBridge(Make<CloudMsgBridge_Online>()), _offlineMsgBridge(Make<CloudMsgBridge_Offline>()) {}

ICloudMsgBridge& CloudContainer::MsgBridge() const {
    return Photon::GameRoomMgr::IsOfflineMode() ? *_offlineMsgBridge : *_onlineMsgBridge;
}

::CloudContainer& Game::CloudContainer() {
    static PerRun<Ref<::CloudContainer>> container;
    if (!*container) *container = Make<::CloudContainer>();
    return **container;
}

// Until the units are there, whose bodies take these ones' place.
__attribute__((weak)) void CloudContainer::CreatePlayerPlane(const Text&, const Text&, const Text&,
                                                             const Vector3&, const Vector3&, int) {}
__attribute__((weak)) void CloudContainer::CreateUnit(const UnitPos&) {}
