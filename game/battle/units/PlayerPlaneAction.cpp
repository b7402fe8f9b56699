/*
 * Runs the fight of the player's plane. On each Update it chooses a target and passes it to the
 * locker, fires or rests the cannon, and restores energy, armour and launchers. Button presses
 * arrive separately: CannonPress only begins or ends a burst, whose bullets leave during Update,
 * while MissileFire launches at once. A shot takes one from the Count of the weapon in use, and
 * the last one brings in the free weapon, if there is one. InitUnitAction has to run first, since
 * it sets the _keeper through which the other methods reach the plane's parts.
 */
#include "game/battle/units/PlayerPlaneAction.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/combat/TargetLockerManager.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/aerobatics/FightOperateController.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/boot/Utils.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneAttrType.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

void PlayerPlaneAction::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    PlaneActionBase::InitUnitAction(parameters, unitManager);
    // This must be set before UpdateMissileProperty below, which reaches the locker through it.
    // The Keeper of this unit therefore has to be a PlayerPlaneHierarchyKeeper.
    _keeper = dynamic_cast<PlayerPlaneHierarchyKeeper*>(Keeper.Get());
    // Null is the fallback for both free weapons, and the methods that switch to them then do
    // nothing.
    _freeCannonProperty =
        Extensions::TryGet<Ref<::CannonProperty>>(parameters, CloudMsgKey::freeCannonProperty, nullptr);
    _freeMissileProperty =
        Extensions::TryGet<Ref<::MissileProperty>>(parameters, CloudMsgKey::freeMissileProperty, nullptr);
    UpdateUnitProperty(PlaneProperty);
    UpdateMissileProperty(MissileProperty);
    _cannonLeftTime = CannonProperty->HotTime;
    ExeOrder()->AwakeExecuteOrder();
    ExeOrder()->StartOfExecuteOrder();
    RenewEnergy();
    HP = PlaneProperty->OriginalHP;
    FightOperateController::Inst()->SetPlayer(Object());
}

void PlayerPlaneAction::UpdateMissileProperty(::MissileProperty* missileProperty) {
    PlaneActionBase::UpdateMissileProperty(missileProperty);
    // The locker works with the values of the missile in use, so a change of missile has to come
    // through here and not set MissileProperty directly.
    _keeper->TargetLockerManager->SetPara(missileProperty);
}

// Cannon and launchers are not touched here, because Die has already reset them.
void PlayerPlaneAction::Revive() {
    PlaneActionBase::Revive();
    RenewEnergy();
    MissileGlobalTarget = nullptr;
    ExeOrder()->StartOfExecuteOrder();
}

void PlayerPlaneAction::Die() {
    PlaneActionBase::Die();
    _cannonLeftTime = CannonProperty->HotTime;
    _isCannonColing = false;
    _isCannonButtonHoldOn = _isInBurst = false;
    // A launch time this far back counts as reloaded: 20 seconds after the start, 20 - (-1000) =
    // 1020, which is more than a reload time of, say, 8 seconds. Both launchers are thus ready at
    // once.
    _leftMissileFireTime = _rightMissileFireTime = LongAgo;
}

void PlayerPlaneAction::Update() {
    Aim();
    // This comes before the search, so that the locker gets a target that has been checked in this
    // frame.
    ChangeGlobalTargetLikeLocker();
    _keeper->TargetLockerManager->SearchTargets(MissileGlobalTarget);
    CannonFire();
    RecoverCannonLeftTime();
    EnergyRecover();
    if (!Photon::GameRoomMgr::Inst()->IsOnlineGame()) ArmorRecover();
    ReloadMissile();
}

// ---- how it flies

ExecuteOrder* PlayerPlaneAction::ExeOrder() const { return _keeper->ExecuteOrder; }
float PlayerPlaneAction::GetSpeed() const { return _keeper->SpeedControl->GetSpeed(); }
bool PlayerPlaneAction::IsSpeedUp() const { return _keeper->SpeedControl->isSpeedUp; }
bool PlayerPlaneAction::IsAerobatic() const { return _keeper->PlayerControl->IsAerobatic; }
bool PlayerPlaneAction::IsAutoPiloting() const { return _keeper->PlayerAutoPilot->IsAutoPiloting; }

// ---- targets

void PlayerPlaneAction::Aim() {
    // The guns point where the plane's nose points, not at a target. A gun that the model lacks is
    // skipped.
    for (SceneObject* gun : {_keeper->CannonGun.Get(), _keeper->CannonGun2.Get()})
        if (gun) gun->SetRotation(Quaternion::LookRotation(Object()->Forward()));
}

std::optional<float> PlayerPlaneAction::DistanceToTarget(const ::UnitManager* unit) const {
    const Vector3 position = unit->Keeper->Model->Position();
    // Distances stay squared to spare a root. With a LockDistanceSqr of 1000000, a unit 900 away
    // gives 810000 and can be aimed at if the camera sees it, while one 1200 away gives 1440000
    // and yields none. Compare the result only with other squares.
    const float distance = (position - _keeper->Model->Position()).SquaredLength();
    const bool canAim = distance <= MissileProperty->LockDistanceSqr && CameraManager::Exist() &&
                        ZQ::Utils::IsObjInCameraView(position, CameraManager::Inst()->CurrentCamera());
    return canAim ? std::optional(distance) : std::nullopt;
}

void PlayerPlaneAction::ChangeGlobalTargetLikeLocker() {
    // A target that is alive, in range and in view is kept even when another unit comes nearer, so
    // the choice doesn't jump back and forth.
    if (MissileGlobalTarget && MissileGlobalTarget->Action->IsAlive() &&
        DistanceToTarget(MissileGlobalTarget))
        return;
    MissileGlobalTarget = nullptr;
    // The search starts at the lock distance and narrows with each nearer unit. Of two units at
    // the same distance, the later one in the list wins.
    float nearest = MissileProperty->LockDistanceSqr;
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetOtherUnits()) {
        if (!BattlefieldUnitsMgr::IsPlayerCareTarget(UnitManager, unit)) continue;
        const auto distance = DistanceToTarget(unit);
        if (!distance || *distance > nearest) continue;
        MissileGlobalTarget = unit;
        nearest = *distance;
    }
}

// ---- the cannon

void PlayerPlaneAction::CannonPress(bool isPressed) {
    // A release is ignored as well once the plane is dead, since Die clears the button itself.
    if (!IsAlive()) return;
    _isCannonButtonHoldOn = isPressed;
    isPressed ? BeginBurst() : EndBurst();
}

/// A cannon that is too hot begins by itself once it has cooled. A second finger changes nothing.
void PlayerPlaneAction::BeginBurst() {
    // The order of these tests matters: a hot cannon returns before the burst is marked as begun,
    // so CannonColingCompleted can still begin it later. The exchange marks the burst and at the
    // same time shows whether one was already running.
    if (_cannonLeftTime <= 0 || std::exchange(_isInBurst, true)) return;
    _shotsOfBurst = 0;
    // All bullets of one burst carry this number.
    ++LastCannonFireId;
    TellCannonFire(true, _cannonLeftTime, 0);
}

/// Tells the end of a burst once, though the player may hold the button for longer.
void PlayerPlaneAction::EndBurst() {
    if (std::exchange(_isInBurst, false)) TellCannonFire(false, _cannonLeftTime, _shotsOfBurst);
}

void PlayerPlaneAction::CannonFire() {
    if (IsCannonFiring()) {
        // The time can drop below zero: with 0.01 left and a frame of 0.02 it becomes -0.01, and a
        // bullet that is due still leaves in this frame.
        _cannonLeftTime -= Time::Delta();
        if (_cannonRhythm.IsDue(CannonProperty->SparkInterval)) FireBullet();
    }
    // The cooling flag lets only one timer start, although the time stays at or below zero for
    // many frames.
    if (_cannonLeftTime <= 0 && !_isCannonColing) {
        EndBurst();
        StartCooling();
    }
    // Asked again after the time was taken, so the flash goes out in the same frame in which the
    // cannon gets too hot.
    SwithGunFire(IsCannonFiring());
}

void PlayerPlaneAction::FireBullet() {
    // Planes with two guns fire them in turn. With a single gun this is true for each bullet,
    // whatever the flag says.
    const bool isLeft = !_keeper->CannonGun2 || _isCannonFireLeft;
    const SceneObject* gun = isLeft ? _keeper->CannonGun : _keeper->CannonGun2;
    _isCannonFireLeft = !_isCannonFireLeft;
    CannonFire_Base(UnitManager, CannonProperty, gun->Position(), gun->Rotation(), LastCannonFireId, true);

    const Text weapon = CannonProperty->WeaponName;
    ++_shotsOfBurst;
    --CannonProperty->Count;
    CannonRecordMgr::Inst()->ConsumeWeapon(weapon, 1);
    if (BattleEventsCollector::Exist()) BattleEventsCollector::Inst()->ConsumeWeapon(weapon, 1);
    Messenger::Broadcast(MessengerName::MSG_PlayerFireCannon, weapon);
    // The switch comes last, so that this bullet is counted and announced under the cannon that
    // fired it.
    if (CannonProperty->Count < 1) SwitchToFreeCannon();
}

void PlayerPlaneAction::StartCooling() {
    _isCannonColing = true;
    // Until this call arrives, the time left stays at or below zero, which blocks both firing and
    // the gradual recovery.
    CallLater({this, &PlayerPlaneAction::CannonColingCompleted}, CannonProperty->ColdTime);
}

void PlayerPlaneAction::CannonColingCompleted() {
    _isCannonColing = false;
    // Cooling gives the whole time back at once. If the button is still held, a new burst begins
    // with a new number and without another press.
    _cannonLeftTime = CannonProperty->HotTime;
    if (_isCannonButtonHoldOn) BeginBurst();
}

void PlayerPlaneAction::RecoverCannonLeftTime() {
    // An overheated cannon is left to the cooling timer. One released earlier regains a second per
    // second: with a HotTime of 5 and 2 left, it is full again after 3 seconds.
    if (IsCannonFiring() || _cannonLeftTime <= 0) return;
    _cannonLeftTime = std::min(_cannonLeftTime + Time::Delta(), CannonProperty->HotTime);
}

float PlayerPlaneAction::GetCannonProgress() const {
    // Heat is the share of time used up: with 1 of 4 seconds left, 1 - 1/4 = 0.75. The clamp holds
    // it at 1 when the time has dropped below zero.
    return std::clamp(1 - _cannonLeftTime / CannonProperty->HotTime, 0.0f, 1.0f);
}

void PlayerPlaneAction::SwithGunFire(bool enable) {
    for (SceneObject* flash : {_keeper->GunFire.Get(), _keeper->GunFire2.Get()})
        if (flash && flash->IsActiveSelf() != enable) flash->SetActive(enable);
}

void PlayerPlaneAction::SwitchToFreeCannon() {
    if (!_freeCannonProperty) return;
    UpdateCannonProperty(_freeCannonProperty);
    // Flashes that are already there are kept, so calling this again with the free cannon in use
    // adds nothing.
    _keeper->AssemblyGunFire(WeaponPropertyMgr::FreeCannon());
}

// ---- missiles

bool PlayerPlaneAction::IsReloaded(double fireTime) const {
    return Time::SinceStart() - fireTime > MissileProperty->ReloadTime;
}

void PlayerPlaneAction::ReloadMissile() {
    // The missile is a child of its mount, so hiding the mount hides it until the launcher is
    // loaded again.
    if (_keeper->LeftMissiles.front()) _keeper->LeftMissiles.front()->SetActive(LeftMissileReloaded());
    if (_keeper->RightMissiles.front()) _keeper->RightMissiles.front()->SetActive(RightMissileReloaded());
}

void PlayerPlaneAction::MissileFire() {
    // The missile gets the target that the locker has locked, which need not be
    // MissileGlobalTarget.
    if (IsAlive()) InternalFireMissile(_keeper->TargetLockerManager->GetTarget());
}

void PlayerPlaneAction::InternalFireMissile(::UnitManager* missileTarget) {
    if (!IsMissileReady()) return;
    // The left launcher goes first when both are loaded. If it isn't, the check above ensures that
    // the right one is.
    const bool isLeft = LeftMissileReloaded();
    const SceneObject* launcher = isLeft ? _keeper->LeftMissiles.front() : _keeper->RightMissiles.front();
    ++LastMissileFireId;
    MissileFire_Base(LastMissileFireId, UnitManager, MissileProperty, _keeper->SpeedControl->playerSpeed,
                     _keeper->PlayerControl->flyControl->currentRotateSpeed, launcher->Position(),
                     Object()->Rotation(), missileTarget);
    (isLeft ? _leftMissileFireTime : _rightMissileFireTime) = Time::SinceStart();
    TellMissileFire(missileTarget, isLeft);

    const Text weapon = MissileProperty->WeaponName;
    --MissileProperty->Count;
    MissileRecordMgr::Inst()->ConsumeWeapon(weapon, 1);
    if (BattleEventsCollector::Exist()) BattleEventsCollector::Inst()->ConsumeWeapon(weapon, 1);
    Messenger::Broadcast(MessengerName::MSG_PlayerFireMissile, weapon);
    if (MissileProperty->Count < 1) SwitchToFreeMissile();
}

void PlayerPlaneAction::SwitchToFreeMissile() {
    if (!_freeMissileProperty) return;
    // This runs the override of this class, so the locker also gets the values of the free
    // missile.
    UpdateMissileProperty(_freeMissileProperty);
    _keeper->AssemblyMissile(WeaponPropertyMgr::FreeMissile());
}

// ---- energy and armour

float PlayerPlaneAction::GetEnergyProgress() const {
    return std::clamp(NowEnergy / PlaneProperty->MaxEnergy, 0.0f, 1.0f);
}

bool PlayerPlaneAction::CanDoSpecialMove(float needEnergy) {
    // The energy must exceed the cost, not just equal it. A need of 40 with a MotionConsumeReduce
    // of 0.25 costs 40 - 10 = 30, so a plane with exactly 30 is refused and loses nothing.
    if (!IsEnoughEnergyForSpecialMove(needEnergy)) return false;
    NowEnergy -= CostOf(needEnergy);
    return true;
}

void PlayerPlaneAction::EnergyRecover() {
    if (IsAerobatic() || IsSpeedUp() || NowEnergy >= PlaneProperty->MaxEnergy) return;
    // Bonuses are added up before they multiply the rate: 0.2 and 0.3 turn 10 per second into 10 *
    // 1.5 = 15.
    float bonus = 0;
    if (IsSpecialAttrActive(PlaneAttrType::HighArmor_EnergyRec)) bonus += PlaneProperty->HighArmor_EnergyRec;
    if (IsSpecialAttrActive(PlaneAttrType::LowEnergy_EnergyRec)) bonus += PlaneProperty->LowEnergy_EnergyRec;
    NowEnergy = std::min(NowEnergy + PlaneProperty->EnergyAddPerSec * (1 + bonus) * Time::Delta(),
                         PlaneProperty->MaxEnergy);
}

void PlayerPlaneAction::ArmorRecover() {
    if (PlaneProperty->ArmorRecoverPerSec <= 0 || HP >= PlaneProperty->OriginalHP) return;
    HP = std::min(HP + PlaneProperty->ArmorRecoverPerSec * Time::Delta(), PlaneProperty->OriginalHP);
}

void PlayerPlaneAction::ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) {
    // The base class gets only what is left of the damage after the reduction.
    PlaneActionBase::ApplyDamage(attackerActorNr, ModifyDamage(damage, damageSource), damageSource);
}

float PlayerPlaneAction::ModifyDamage(float originDamage, DamageSource damageSource) const {
    return PlaneProperty->Reduce(originDamage, damageSource,
                                 {.IsAerobatic = IsAerobatic(),
                                  .HasMuchEnergy = IsSpecialAttrActive(PlaneAttrType::HighEnergy_DmgRdc),
                                  .HasLittleArmor = IsSpecialAttrActive(PlaneAttrType::LowArmor_DmgRdc)});
}
