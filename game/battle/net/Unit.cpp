/*
 * Keeps what the room tells about a unit, and tells which device drives it. News is merged into
 * UnitData, from which the fields are refreshed, and then goes to Bridge, the link to the unit's
 * object. As long as there is no Bridge, UpdateUnitData starts InitBoot, which creates the object
 * once the battlefield is loaded and hands it all that has been gathered.
 */
#include "game/battle/net/Unit.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Debugger.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"

using namespace engine;

namespace Photon {

bool Unit::IsMyself() const {
    if (!GameRoomMgr::Exist() || !GameRoomMgr::Inst()->InRoom()) return false;
    const int myNr = RoomClient::Inst()->LocalPlayer()->ActorNr;
    // Numbers in a room start at 1. Without one, only the user id can tell whose unit it is.
    return myNr < 1 ? UserId == Identifys::PublicId() : ActorNr == myNr;
}

// True when another device drives the unit. This is not simply the opposite of IsMyself, which
// also requires a room; virtual units depend on the master alone.
bool Unit::IsMirror() const {
    const auto client = RoomClient::Inst();
    if (IsVirtual(ActorNr)) return !client->IsMaster();
    const int myNr = client->LocalPlayer()->ActorNr;
    return myNr < 1 ? UserId != Identifys::PublicId() : ActorNr != myNr;
}

bool Unit::IsVirtual(int actorNr) { return UnitActorNrMgr::IsVirtual(actorNr); }

int Unit::DriverNr(int actorNr) {
    const Room* room = RoomClient::Inst()->Room();
    // With master 2, a virtual unit gives 2, while the unit of player 3 gives 3. The answer
    // changes with the master, so it should not be kept.
    return room && IsVirtual(actorNr) ? room->MasterActorNr : actorNr;
}

bool Unit::IsDrivenHere(int actorNr) {
    return DriverNr(actorNr) == RoomClient::Inst()->LocalPlayer()->ActorNr;
}

::SpecificType Unit::SpecificType() const {
    switch (UnitType()) {
        case PhotonUnitType::Player:
            return ::SpecificType::None;
        case PhotonUnitType::NPCPlane:
            return ::SpecificType::Planes;
        case PhotonUnitType::BossPlane:
            return ::SpecificType::BossPlanes;
        case PhotonUnitType::BalloonBomb:
            return ::SpecificType::BalloonBomb;
        case PhotonUnitType::AAGun:
            return ::SpecificType::AAGun;
        case PhotonUnitType::AAMissile:
            return ::SpecificType::AAMissile;
        case PhotonUnitType::RadarUnit:
            return ::SpecificType::RadarUnit;
        case PhotonUnitType::Pilotless:
            return ::SpecificType::Pilotless;
    }
    Log::Error(Format("UnitType({0}) Not Correct", UnitType()));
    return ::SpecificType::None;
}

void Unit::UpdateUnitData(const RoomTable& data) {
    const int sequence = Extensions::Get<int>(data, CloudMsgKey::sequence);
    // A negative number after one from 0 up begins a new count. With 12 known, 11 is dropped, 12
    // and 13 are accepted, and -1 restarts; after that -2 is too old.
    const bool restarts = sequence < 0 && _coreDataSequence >= 0;
    if (sequence < _coreDataSequence && !restarts) {
        Debugger::LogErrorFormat(
            "ActorNr({0}) 收到过时的数据! CoreData.UpdateTimestamp({1}) data.UpdateTimestamp({2}) Time : {3}",
            ActorNr, _coreDataSequence, sequence, static_cast<float>(Time::SinceStart()));
        return;
    }
    _coreDataSequence = sequence;
    // News may hold only some of the values; the others stay. That is why the fields below are
    // read from UnitData and not from `data`.
    for (const auto& [key, value] : data) UnitData[key] = value;
    // Looks in the news itself: a missing key keeps GameData, while an empty value clears it.
    if (const auto told = data.find(CloudMsgKey::gameData); told != data.end())
        GameData = told->second.IsNone() ? nullptr : told->second.As<Ref<UnitGameData>>();
    KillCount = Extensions::Get<int>(UnitData, CloudMsgKey::killCount);
    DieCount = Extensions::Get<int>(UnitData, CloudMsgKey::dieCount);
    LifeCount = Extensions::Get<int>(UnitData, CloudMsgKey::lifeCount);
    TotalLifeCount = Extensions::Get<int>(UnitData, CloudMsgKey::totalLifeCount);
    Coord = Extensions::Get<::Coord>(UnitData, CloudMsgKey::coord);
    UpdateCoreData();
    // Until the object exists, each update may start another InitBoot.
    if (Bridge)
        Bridge->UpdateUnitData(*this);
    else if (NeedCreateObj())
        StartRoutine(InitBoot());
}

void Unit::UpdateCoreData() { HP = Extensions::Get<float>(UnitData, CloudMsgKey::hp); }

/// Waits until the scene is ready, then creates the object. Several of these routines may wait; the first one
/// does it. Only the room knows whose unit it is, so one that has been lost meanwhile has to be back.
Routine Unit::InitBoot() {
    co_await Until(
        [] { return GameRoomMgr::Inst()->FinishLoadBattlefield && RoomClient::Inst()->IsInRoom(); });
    if (Bridge) co_return;
    // Coord is read after the wait, so the object starts where the latest news has put the unit.
    UnitData[CloudMsgKey::position] = Coord.position;
    UnitData[CloudMsgKey::rotation] = Coord.angle;
    UnitData[CloudMsgKey::camp] = Camp();
    UnitData[CloudMsgKey::actorNr] = ActorNr;
    UnitHierarchyKeeper* keeper = CreateObject();
    // Without an object Bridge stays empty, so a later update can try again.
    if (!keeper) co_return;
    Bridge = CreateBridge(keeper);
    // Updates during the wait have only reached UnitData, so the new object gets them here.
    Bridge->UpdateUnitData(*this);
}

// Shots that come before the object exists are dropped, not kept for later.
void Unit::CannonFire(const RoomTable& shot) {
    if (Bridge) Bridge->CannonFire(shot);
}
void Unit::MissileFire(const RoomTable& shot) {
    if (Bridge) Bridge->MissileFire(shot);
}

}  // namespace Photon
