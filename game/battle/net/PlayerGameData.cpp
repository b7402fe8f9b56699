/*
 * Answers whether a player is a teammate or the user himself, by asking the room manager about
 * camp and public id.
 */
#include "game/battle/net/PlayerGameData.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/Identifys.h"

using Photon::GameRoomMgr;

bool PlayerGameData::IsPlayerTeamate() const {
    return !Photon::RoomClient::Inst()->IsInRoom() || GameRoomMgr::IsPlayerTeamate(Camp);
}

bool PlayerGameData::IsMyself() const {
    // Exist() comes first, so Inst() is asked only when there is a manager.
    return GameRoomMgr::Exist() && GameRoomMgr::Inst()->InRoom() && UserId == Identifys::PublicId();
}
