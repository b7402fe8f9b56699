/*
 * Sets once, on creation, whether the object is active; an empty list hides it, or shows it when
 * inverted.
 */
#include "game/battle/scenery/ModelVisableCtrl.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "game/battle/net/GameRoomMgr.h"

void ModelVisableCtrl::OnCreated() {
    const bool isFound = std::ranges::count(displayInGameModes, Photon::GameRoomMgr::Inst()->GameMode) > 0;
    Object()->SetActive(isFound != invert);
}
