#include "game/battle/net/GameRoomMgr.h"

namespace Photon {

void GameRoomMgr::Reset() {
    GameMode = ::GameMode::Null;
    LoadingScnenDisplyEnd = false;
    FinishLoadBattlefield = false;
}

}  // namespace Photon
