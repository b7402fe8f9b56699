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
