#include "game/battle/pilots/AIPlaneAction.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/common/Extensions.h"

using namespace engine;

void AIPlaneAction::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    PlaneActionBase::InitUnitAction(parameters, unitManager);
    _keeper = dynamic_cast<AIPlaneHierarchyKeeper*>(Keeper.Get());
    _grade = Extensions::Get<int>(parameters, CloudMsgKey::grade);
    TakePilot();
    UpdateUnitProperty(PlaneProperty);
    UpdateMissileProperty(MissileProperty);
    HP = PlaneProperty->OriginalHP;
}

void AIPlaneAction::TakePilot() {
    _keeper->Control->Init();
    _keeper->Control->SetIntelligent(
        _grade, SpecificType == ::SpecificType::RobotPlanes || SpecificType == ::SpecificType::BossPlanes);
}

void AIPlaneAction::Revive() {
    PlaneActionBase::Revive();
    TakePilot();
    _keeper->Control->SetAgility(PlaneProperty->RotateSpeed);
    _keeper->Control->SetLockRange(MissileProperty->LockDistance());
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
    ++LastMissileFireId;
    MissileFire_Base(LastMissileFireId, UnitManager, MissileProperty, 0, {}, Object()->Position(),
                     Object()->Rotation(), aim, true);
    MissileFireParameters[CloudMsgKey::actorNr] = ActorNr;
    MissileFireParameters[CloudMsgKey::weaponName] = MissileProperty->WeaponName;
    MissileFireParameters[CloudMsgKey::clientTime] = static_cast<float>(Time::SinceStart());
    MissileFireParameters[CloudMsgKey::fireId] = LastMissileFireId;
    MissileFireParameters[CloudMsgKey::targetActorNr] = aim ? aim->ActorNr : 0;
    MissileFireParameters[CloudMsgKey::isLeftMissile] = true;
    Game::CloudContainer().MsgBridge().MissileFire(MissileFireParameters);
}

void AIPlaneAction::CannonFire() {
    ++LastCannonFireId;
    CannonFire_Base(UnitManager, CannonProperty, Object()->Position(), Object()->Rotation(), LastCannonFireId,
                    true);
    TellCannonFire(true);
}

void AIPlaneAction::CannonFireStop() { TellCannonFire(false); }

void AIPlaneAction::TellCannonFire(bool isPressed) {
    CannonFireParameters[CloudMsgKey::actorNr] = ActorNr;
    CannonFireParameters[CloudMsgKey::weaponName] = CannonProperty->WeaponName;
    CannonFireParameters[CloudMsgKey::isCannonPressed] = isPressed;
    CannonFireParameters[CloudMsgKey::clientTime] = static_cast<float>(Time::SinceStart());
    CannonFireParameters[CloudMsgKey::cannonLeftTime] = CannonProperty->HotTime;
    CannonFireParameters[CloudMsgKey::fireId] = LastCannonFireId;
    CannonFireParameters[CloudMsgKey::cannonConsumeCount] = 0;
    Game::CloudContainer().MsgBridge().CannonFire(CannonFireParameters);
}
