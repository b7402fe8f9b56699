/*
 * Fills in the parts of a unit that its template leaves unset, and hides or destroys its root.
 */
#include "game/battle/units/UnitHierarchyKeeper.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitActionBase.h"

void UnitHierarchyKeeper::ValidateNodes() {
    if (!Root) Root = Object();
    if (!Model) Model = Object();
    if (!UnitManager) UnitManager = Object()->Get<::UnitManager>();
    if (!MissileTarget) MissileTarget = Object()->Get<::MissileTarget>();
}

void UnitHierarchyKeeper::DestroyOrHideObject() {
    // LifeCount includes the present life, so online 2 hides and 1 destroys. Offline the root is
    // always destroyed.
    const bool willLive = UnitManager->Action->LifeCount > 1 && Photon::GameRoomMgr::Inst()->IsOnlineGame();
    willLive ? Root->SetActive(false) : Root->Destroy();
}
