/*
 * Turns a plane's codes or a unit's placement into a RoomTable and hands it to UnitObjectCreator,
 * which makes the unit. It also owns both message bridges and picks one by the kind of room. Game
 * keeps the shared container and creates it when it is first asked for.
 */
#include "game/battle/net/CloudContainer.h"

#include "engine/core/PerRun.h"
#include "game/battle/net/CloudMsgBridge_Offline.h"
#include "game/battle/net/CloudMsgBridge_Online.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/PropertyCfg.h"
#include "game/battle/units/UnitObjectCreator.h"
#include "game/battle/units/UnitSetUp.h"
#include "game/equipment/PremiumRecordMgr.h"

using namespace engine;

namespace {

PlaneAttrCalc PlayerPlane(const Text& planeCode) {
    PlaneAttrCalc plane = PlaneAttrCalc::OfPlayer(planeCode);
    // The premium records must be in the plane before ConfigPlane derives its properties from it.
    plane.SetPremium(PremiumRecordMgr::Inst()->Snapshot());
    return plane;
}

}  // namespace

CloudContainer::CloudContainer()
    : _onlineMsgBridge(Make<CloudMsgBridge_Online>()), _offlineMsgBridge(Make<CloudMsgBridge_Offline>()) {}

ICloudMsgBridge& CloudContainer::MsgBridge() const {
    // Chosen anew at each call, so callers should ask again rather than keep the reference when
    // the kind of room may change.
    return Photon::GameRoomMgr::IsOfflineMode() ? *_offlineMsgBridge : *_onlineMsgBridge;
}

void CloudContainer::CreatePlayerPlane(const Text& planeCode, const Text& cannonCode, const Text& missileCode,
                                       const Vector3& position, const Vector3& rotation, int lifeCount) {
    // Plane, cannon and missile are reckoned together, and the result may also bring a free cannon
    // or a free missile.
    const PropertyCfg::Properties properties =
        PropertyCfg::ConfigPlane(PlayerPlane(planeCode), missileCode, cannonCode);
    // The player's plane has the fixed number 1 and the blue camp; other units draw their numbers
    // from UnitActorNrMgr.
    RoomTable parameters{{CloudMsgKey::actorNr, 1},
                         {CloudMsgKey::unitCode, planeCode},
                         {CloudMsgKey::camp, Camp::Blue},
                         {CloudMsgKey::position, position},
                         {CloudMsgKey::rotation, rotation},
                         {CloudMsgKey::unitProperty, properties.plane},
                         {CloudMsgKey::cannonProperty, properties.cannon},
                         {CloudMsgKey::missileProperty, properties.missile},
                         {CloudMsgKey::lifeCount, lifeCount}};
    // The keys for free weapons are left out when there are none, so a reader must test for them.
    if (properties.freeCannon) parameters[CloudMsgKey::freeCannonProperty] = properties.freeCannon;
    if (properties.freeMissile) parameters[CloudMsgKey::freeMissileProperty] = properties.freeMissile;
    UnitObjectCreator::CreateLocalPlayer(parameters);
}

void CloudContainer::CreateUnit(const UnitPos& unit) {
    // The number comes from the room manager, so that must exist even in a battle on this device.
    RoomTable parameters{{CloudMsgKey::actorNr, Photon::GameRoomMgr::Inst()->UnitActorNrMgr.GetActorNr()},
                         {CloudMsgKey::specificType, unit.specificType},
                         {CloudMsgKey::grade, unit.grade},
                         {CloudMsgKey::position, unit.position},
                         {CloudMsgKey::rotation, unit.angle},
                         {CloudMsgKey::camp, unit.camp},
                         {CloudMsgKey::unitFlag, unit.unitFlag},
                         {CloudMsgKey::alias, unit.alias},
                         {CloudMsgKey::unitCode, unit.unitCode},
                         {CloudMsgKey::lifeCount, unit.lifeCount}};
    // The placement has no properties of its own in the table so far; they must be added before
    // the unit is created.
    AddProperties(parameters, unit);
    UnitObjectCreator::CreateUnit(parameters);
}

::CloudContainer& Game::CloudContainer() {
    static PerRun<Ref<::CloudContainer>> container;
    // Made at the first call, with both bridges, and shared by later calls.
    if (!*container) *container = Make<::CloudContainer>();
    return **container;
}
