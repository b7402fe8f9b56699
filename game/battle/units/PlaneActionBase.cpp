/*
 * Takes a plane's properties and weapons from the table given at its start, and reports its shots
 * through the message bridge. InitUnitAction must run before the two Tell methods, which read the
 * weapon properties it stores. Each of them fills its own table, kept from shot to shot.
 */
#include "game/battle/units/PlaneActionBase.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

/// Sets the weapon in the shot's table only when it has changed, since each boxed text takes new memory.
void SetWeapon(RoomTable& shot, const Text& name) {
    Boxed& told = shot[CloudMsgKey::weaponName];
    if (told.Or(Text()) != name) told = name;
}

}  // namespace

void PlaneActionBase::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    UnitActionBase::InitUnitAction(parameters, unitManager);
    PlaneProperty = Extensions::Get<Ref<::PlaneProperty>>(parameters, CloudMsgKey::unitProperty);
    CannonProperty = Extensions::Get<Ref<::CannonProperty>>(parameters, CloudMsgKey::cannonProperty);
    MissileProperty = Extensions::Get<Ref<::MissileProperty>>(parameters, CloudMsgKey::missileProperty);
    PlaneCode = Extensions::Get<Text>(parameters, CloudMsgKey::unitCode);
    // The properties must be in the table, as they are used here without a test.
    Cannon = CannonProperty->WeaponName;
    Missile = MissileProperty->WeaponName;
}

void PlaneActionBase::UpdateUnitProperty(::UnitProperty* unitProperty) {
    // The cast also gives null for a null argument, so that throws too. Checking before the base
    // call leaves the old properties in place on failure.
    auto* planeProperty = dynamic_cast<::PlaneProperty*>(unitProperty);
    if (!planeProperty) throw Error("a plane needs the properties of a plane");
    UnitActionBase::UpdateUnitProperty(planeProperty);
    PlaneProperty = planeProperty;
}

void PlaneActionBase::TellCannonFire(bool isPressed, float leftTime, int consumeCount) {
    // The table still holds the previous shot, so each value that can change has to be written
    // again.
    CannonFireParameters[CloudMsgKey::actorNr] = ActorNr;
    SetWeapon(CannonFireParameters, CannonProperty->WeaponName);
    CannonFireParameters[CloudMsgKey::isCannonPressed] = isPressed;
    CannonFireParameters[CloudMsgKey::clientTime] = static_cast<float>(Time::SinceStart());
    // MirrorPlaneAction repeats the fire for this many seconds unless a newer message comes.
    CannonFireParameters[CloudMsgKey::cannonLeftTime] = leftTime;
    // The caller sets the number beforehand. It must not fall, since MirrorPlaneAction drops
    // messages with a lower one than its last.
    CannonFireParameters[CloudMsgKey::fireId] = LastCannonFireId;
    CannonFireParameters[CloudMsgKey::cannonConsumeCount] = consumeCount;
    Game::CloudContainer().MsgBridge().CannonFire(CannonFireParameters);
}

void PlaneActionBase::TellMissileFire(const ::UnitManager* missileTarget, bool isLeft) {
    MissileFireParameters[CloudMsgKey::actorNr] = ActorNr;
    SetWeapon(MissileFireParameters, MissileProperty->WeaponName);
    MissileFireParameters[CloudMsgKey::clientTime] = static_cast<float>(Time::SinceStart());
    MissileFireParameters[CloudMsgKey::fireId] = LastMissileFireId;
    // 0 stands for no target, so no unit should have it as its number.
    MissileFireParameters[CloudMsgKey::targetActorNr] = missileTarget ? missileTarget->ActorNr : 0;
    MissileFireParameters[CloudMsgKey::isLeftMissile] = isLeft;
    Game::CloudContainer().MsgBridge().MissileFire(MissileFireParameters);
}
