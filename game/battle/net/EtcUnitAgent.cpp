#include "game/battle/net/EtcUnitAgent.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitObjectCreator.h"

using namespace engine;

namespace {

SpecificType KindOf(PhotonUnitType type) {
    switch (type) {
        case PhotonUnitType::BalloonBomb:
            return SpecificType::BalloonBomb;
        case PhotonUnitType::AAGun:
            return SpecificType::AAGun;
        case PhotonUnitType::AAMissile:
            return SpecificType::AAMissile;
        case PhotonUnitType::RadarUnit:
            return SpecificType::RadarUnit;
        default:
            Log::Error(Format("UnitType({0}) Not Correct", type));
            return SpecificType::None;
    }
}

}  // namespace

void EtcUnitAgent::UpdateUnitData(const RoomTable& data) {
    Unit::UpdateUnitData(data);
    BootWhenNeeded();
}

UnitHierarchyKeeper* EtcUnitAgent::CreateObject() {
    const SpecificType kind = KindOf(UnitType());
    UnitData[CloudMsgKey::specificType] = kind;
    UnitHierarchyKeeper* keeper = UnitObjectCreator::CreateUnit(UnitData);
    if (keeper) keeper->Object()->SetName(Format("{0}_{1}[{2}]", kind, ActorNr, Camp()));
    return keeper;
}

Ref<UnitBridge> EtcUnitAgent::CreateBridge(UnitHierarchyKeeper* keeper) const {
    return Make<UnitBridge>(keeper);
}
