/*
 * Turns the room's data about a player into the plane that stands for him on this device.
 * UpdateCoreData refreshes his details and score, and CreateObject chooses between the own plane,
 * a virtual player's and a mirror. CreateBridge has to make the same distinction for the own
 * player, so that bridge and object fit together.
 */
#include "game/battle/net/PlayerAgent.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/LocalPlayerBridge.h"
#include "game/battle/units/UnitObjectCreator.h"
#include "game/common/Extensions.h"

using namespace engine;

void PlayerAgent::UpdateCoreData() {
    PlaneAgent::UpdateCoreData();
    // Without game data the earlier object stays, at first a default one, so the getters have
    // something to read.
    if (GameData) _playerGameData = Boxed(GameData).As<Ref<PlayerGameData>>();
    Score = Extensions::TryGet(UnitData, CloudMsgKey::score, 0);
}

UnitHierarchyKeeper* PlayerAgent::CreateObject() {
    // These entries go into the table before CreatePlane hands it to the creator.
    UnitData[CloudMsgKey::alias] = NickName();
    UnitData[CloudMsgKey::unitFlag] = 0;
    if (IsMyself())
        return CreatePlane("LocalPlayer", ::SpecificType::Planes, &UnitObjectCreator::CreateLocalPlayer);
    if (IsVirtual(ActorNr))
        return CreatePlane("VirtualPlayer", ::SpecificType::RobotPlanes,
                           &UnitObjectCreator::CreateVirtualPlayer);
    return CreatePlane("MirrorPlayer", ::SpecificType::Planes, &UnitObjectCreator::CreateMirrorPlayer);
}

UnitHierarchyKeeper* PlayerAgent::CreatePlane(const char* kind, ::SpecificType type,
                                              UnitHierarchyKeeper* (*create)(RoomTable&)) {
    UnitData[CloudMsgKey::specificType] = type;
    UnitHierarchyKeeper* keeper = create(UnitData);
    // The creator may return null; then there is nothing to name, and null is passed on.
    if (keeper) keeper->Object()->SetName(Format("{0}_{1}({2})[{3}]", kind, ActorNr, NickName(), Camp()));
    return keeper;
}

Ref<UnitBridge> PlayerAgent::CreateBridge(UnitHierarchyKeeper* keeper) const {
    if (IsMyself()) return Make<LocalPlayerBridge>(keeper);
    // Virtual and mirrored players both get the general plane bridge.
    return PlaneAgent::CreateBridge(keeper);
}
