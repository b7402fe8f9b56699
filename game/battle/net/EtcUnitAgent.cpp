/*
 * Builds the scene object and the bridge for an agent, from its UnitData.
 */
#include "game/battle/net/EtcUnitAgent.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitObjectCreator.h"

using namespace engine;

UnitHierarchyKeeper* EtcUnitAgent::CreateObject() {
    const ::SpecificType kind = SpecificType();
    // The creator gets nothing but UnitData, so the kind must be in there before the call.
    UnitData[CloudMsgKey::specificType] = kind;
    UnitHierarchyKeeper* keeper = UnitObjectCreator::CreateUnit(UnitData);
    if (keeper) keeper->Object()->SetName(Format("{0}_{1}[{2}]", kind, ActorNr, Camp()));
    return keeper;
}

Ref<UnitBridge> EtcUnitAgent::CreateBridge(UnitHierarchyKeeper* keeper) const {
    return Make<UnitBridge>(keeper);
}
