/*
 * Completes UnitData, which has to be filled in before CreateUnit reads it, and builds the plane's
 * object from the result.
 */
#include "game/battle/net/NPCPlaneAgent.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitObjectCreator.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

UnitHierarchyKeeper* NPCPlaneAgent::CreateObject() {
    UnitData[CloudMsgKey::specificType] = SpecificType();
    UnitData[CloudMsgKey::unitFlag] = 1;
    // A boss is shown under the name of the game mode.
    if (SpecificType() == ::SpecificType::BossPlanes)
        UnitData[CloudMsgKey::alias] = LocalizeUtils::GetGameModeName(Photon::GameRoomMgr::Inst()->GameMode);
    UnitHierarchyKeeper* keeper = UnitObjectCreator::CreateUnit(UnitData);
    // When no unit comes of it, the null goes back to the caller.
    if (keeper) keeper->Object()->SetName(Format("NpcPlane_{0}[{1}]", ActorNr, Camp()));
    return keeper;
}
