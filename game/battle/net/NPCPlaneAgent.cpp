#include "game/battle/net/NPCPlaneAgent.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitObjectCreator.h"

using namespace engine;

namespace {

SpecificType KindOf(PhotonUnitType type) {
    switch (type) {
        case PhotonUnitType::NPCPlane:
            return SpecificType::Planes;
        case PhotonUnitType::BossPlane:
            return SpecificType::BossPlanes;
        case PhotonUnitType::Pilotless:
            return SpecificType::Pilotless;
        default:
            Log::Error(Format("UnitType({0}) Not Correct", type));
            return SpecificType::None;
    }
}

}  // namespace

void NPCPlaneAgent::UpdateUnitData(const RoomTable& data) {
    PlaneAgent::UpdateUnitData(data);
    BootWhenNeeded();
}

UnitHierarchyKeeper* NPCPlaneAgent::CreateObject() {
    UnitData[CloudMsgKey::specificType] = KindOf(UnitType());
    UnitData[CloudMsgKey::unitFlag] = 1;
    UnitHierarchyKeeper* keeper = UnitObjectCreator::CreateUnit(UnitData);
    if (keeper) keeper->Object()->SetName(Format("NpcPlane_{0}[{1}]", ActorNr, Camp()));
    return keeper;
}
