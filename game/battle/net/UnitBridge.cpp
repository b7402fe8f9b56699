/*
 * Turns what the room says of a unit into changes of its scene object. UpdateUnitData passes the
 * raw table to Action, then weighs the unit's health against two flags kept here to choose between
 * birth, revival, death and, for ground units, a plain move. Birth and revival place and show the
 * root before the manager and the listeners hear of them.
 */
#include "game/battle/net/UnitBridge.h"

#include "game/battle/net/Unit.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/VectorUtils.h"

using namespace engine;

UnitBridge::UnitBridge(UnitHierarchyKeeper* keeper)
    : Action(keeper->UnitManager->Action),
      _root(keeper->Root),
      _model(keeper->Model),
      _unitManager(keeper->UnitManager) {}

void UnitBridge::UpdateUnitData(Photon::Unit& unit) {
    // Whoever hears of a death may end the battle, and with it this object.
    const Ref<UnitBridge> held = this;
    // The first call sets _isInited and counts as an arrival; later calls count as one while
    // _isDie is set. A unit that is dead in its first data goes to Die, and arrives once it has
    // health.
    const bool comes = !std::exchange(_isInited, true) || _isDie;
    if (Action) Action->UpdateUnitData(unit.UnitData);
    if (!unit.IsAlive()) {
        if (!_isDie) Die(unit);
    } else if (comes) {
        // Fewer lives than the total mean that one was used: 2 of 3 is a revival, 3 of 3 a birth.
        unit.LifeCount < unit.TotalLifeCount ? Revive(unit) : Born(unit);
    } else if (unit.IsGroundUnit()) {
        SetCoord(unit.Coord);
    }
}

void UnitBridge::Show(const Coord& coord) {
    _isDie = false;
    SetCoord(coord);
    if (_root) _root->SetActive(true);
}

void UnitBridge::Born(Photon::Unit& unit) {
    Show(unit.Coord);
    if (_unitManager) _unitManager->Born();
    Messenger::Broadcast(MessengerName::MSG_UnitBorn, unit.ActorNr, unit.LifeCount);
}

void UnitBridge::Revive(Photon::Unit& unit) {
    Show(unit.Coord);
    if (_unitManager) _unitManager->Revive();
    Messenger::Broadcast(MessengerName::MSG_UnitRevive, unit.ActorNr, unit.LifeCount);
}

void UnitBridge::Die(Photon::Unit& unit) {
    // Set before anyone is told, so that an update during the broadcast doesn't let the unit die
    // twice.
    _isDie = true;
    const Ref<Photon::Unit> held = &unit;
    if (_unitManager) _unitManager->Die();
    Messenger::Broadcast(MessengerName::MSG_UnitDie, unit.ActorNr, unit.LifeCount);
}

void UnitBridge::SetCoord(const Coord& coord) {
    SetPositionAndRotation(coord.position, Quaternion::Euler(coord.angle));
}

// Both parts are checked apart, so an invalid rotation doesn't hold back a valid position.
void UnitBridge::SetPositionAndRotation(const Vector3& position, const Quaternion& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}
void UnitBridge::SetPosition(const Vector3& position) {
    if (_root && VectorUtils::IsValid(position)) _root->SetPosition(position);
}
void UnitBridge::SetRotation(const Quaternion& rotation) {
    if (_root && VectorUtils::IsValid(rotation)) _root->SetRotation(rotation);
}
