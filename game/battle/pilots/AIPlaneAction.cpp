/*
 * Lets a computer's plane act on both kinds of device. On the master the pilot flies, and the fire
 * methods shoot here and then tell the room; elsewhere FrameUpdate follows the room through
 * MirrorPlaneAction. Property updates pass turn rate and lock range on to the pilot, so there has
 * to be one before they run.
 */
#include "game/battle/pilots/AIPlaneAction.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Extensions.h"

using namespace engine;

void AIPlaneAction::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    PlaneActionBase::InitUnitAction(parameters, unitManager);
    // The steps below reach the pilot's control through _keeper, so it is set before them.
    _keeper = dynamic_cast<AIPlaneHierarchyKeeper*>(Keeper.Get());
    _grade = Extensions::Get<int>(parameters, CloudMsgKey::grade);
    // Must precede the two updates: they write into the entity that Init creates here.
    TakePilot();
    UpdateUnitProperty(PlaneProperty);
    UpdateMissileProperty(MissileProperty);
    HP = PlaneProperty->OriginalHP;
}

void AIPlaneAction::TakePilot() {
    _keeper->Control->Init();
    _keeper->Control->SetIntelligent(_grade);
}

void AIPlaneAction::Revive() {
    PlaneActionBase::Revive();
    TakePilot();
    // The new pilot starts with the default turn rate and lock range. No property update runs
    // here, so the plane's present values are handed to him directly.
    _keeper->Control->SetAgility(PlaneProperty->RotateSpeed);
    _keeper->Control->SetLockRange(MissileProperty->LockDistance());
}

void AIPlaneAction::FrameUpdate() {
    if (Photon::RoomClient::Inst()->IsMaster()) return;  // here the pilot himself flies and shoots
    MirrorPlaneAction::FrameUpdate();
    // The base is named on purpose: this class's own GetSpeed returns NowSpeed and would just read
    // back the old value. AIControl flies on with this speed if the device becomes master.
    PlaneProperty->NowSpeed = MirrorPlaneAction::GetSpeed();
}

void AIPlaneAction::UpdateUnitProperty(::UnitProperty* unitProperty) {
    MirrorPlaneAction::UpdateUnitProperty(unitProperty);
    _keeper->Control->SetAgility(PlaneProperty->RotateSpeed);
}

void AIPlaneAction::UpdateMissileProperty(::MissileProperty* missileProperty) {
    MirrorPlaneAction::UpdateMissileProperty(missileProperty);
    _keeper->Control->SetLockRange(missileProperty->LockDistance());
}

void AIPlaneAction::MissileFire() {
    ::UnitManager* aim = target ? target->Get<::UnitManager>() : nullptr;
    // Raised first, so that the shot gets a new number: after 4 comes 5.
    ++LastMissileFireId;
    MissileFire_Base(LastMissileFireId, UnitManager, MissileProperty, 0, {}, Object()->Position(),
                     Object()->Rotation(), aim);
    TellMissileFire(aim, true);
}

void AIPlaneAction::CannonFire() {
    ++LastCannonFireId;
    CannonFire_Base(UnitManager, CannonProperty, Object()->Position(), Object()->Rotation(), LastCannonFireId,
                    true);
    TellCannonFire(true, CannonProperty->HotTime, 0);
}

// Sends the same message as a shot, with false, and uses up no number.
void AIPlaneAction::CannonFireStop() { TellCannonFire(false, CannonProperty->HotTime, 0); }
