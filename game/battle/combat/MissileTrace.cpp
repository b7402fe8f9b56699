/*
 * Flies one pooled missile from its launch to its end. SetUp clears what the last flight left
 * behind and hands the steering to LocalTrace, which Update then moves on frame by frame until the
 * time to live is over. Contacts with land, water, enemy units and enemy missiles can end the
 * flight earlier. These endings all go through Destroy, which frees the smoke, returns the missile
 * to its pool and tells the listeners. A hit on a unit is reported only by devices that drive the
 * attacker or the target.
 */
#include "game/battle/combat/MissileTrace.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/Unit.h"
#include "game/battle/units/SupplementPropertyData.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/DataAsset.h"
#include "game/common/LayerMgr.h"
#include "game/common/Messenger.h"
#include "game/config/PlaneAttrType.h"

using namespace engine;
using Photon::GameRoomMgr;

void MissileTrace::OnFilled() {
    ModelManager = Object()->GetInChildren<MissileModelManager>(true);
    MyCollider = Object()->Get<BoxCollider>();
}

// ---- the launch

void MissileTrace::SetUp(int fireId, UnitManager* attackerUnitManager, ::MissileProperty* missileProperty,
                         float startSpeed, const Vector3& rotateSpeed, UnitManager* targetUnitManager) {
    FireId = fireId;
    Attacker = attackerUnitManager;
    AttackerActorNr = attackerUnitManager->ActorNr;
    _camp = attackerUnitManager->Camp;
    TargetUnitManager = targetUnitManager;
    MissileProperty = missileProperty;
    FlyTime = 0;
    // A missile flies for at least 7 seconds if nothing stops it: a weapon's 5 becomes 7, while 12
    // stays 12.
    LiveTime = std::max(7.0f, missileProperty->LiveTime);
    // The object comes from a pool, so contacts counted in an earlier flight must not carry over
    // into this one.
    _landsTouched = 0;
    _hasLeftLand = false;
    _observeMissileCollider = nullptr;

    ModelManager->SetMissileModel(missileProperty->WeaponName);
    MyCollider->SetSize(Vector3::One * missileProperty->ColliderSize);
    _chunk = MissileChunkPool::CreatePooled(Object()->Position(), Object()->Rotation());
    _chunk->Init(Object());
    // Measured once and kept for the whole flight: it sets the time of the first turn, limits
    // critical hits, and goes into the messages about a hit or a lost target.
    _targetInitDiatance = targetUnitManager ? Vector3::Distance(targetUnitManager->Keeper->Model->Position(),
                                                                Object()->Position())
                                            : 0;
    // LaunchOf reads the attacker, the target, the weapon and the distance, so this has to come
    // after they are set.
    _localTrace.SetUp(this, LaunchOf(startSpeed, rotateSpeed));
    Messenger::Broadcast(MessengerName::MSG_MissileFired, this);
    const Text sound = attackerUnitManager->IsMyself() ? "Missile_fire_" + missileProperty->WeaponName
                                                       : Text("Missile_fire_enemy");
    UnitsAudioHelper::PlayClip(sound, Object()->Position());
    if (targetUnitManager) targetUnitManager->Object()->Send("SetBeFiring", {Object()});
}

// The steering ability is the weapon's own, plus an addition in some modes, less the share that
// the target's interference takes. With 10, an addition of 2 and an interference of 0.25 it is 12
// * 0.75 = 9.
LocalTrace::Launch MissileTrace::LaunchOf(float startSpeed, const Vector3& rotateSpeed) const {
    LocalTrace::Launch launch;
    launch.targetDistance = _targetInitDiatance;
    launch.startSpeed = startSpeed;
    launch.rotateSpeed = rotateSpeed;
    launch.traceAbility = MissileProperty->TraceAbility;
    if (GameRoomMgr::Inst()->IsPVPOrCLGMode()) launch.traceAbility += MissileProperty->TraceAbilityAdd;
    if (TargetUnitManager)
        launch.traceAbility *=
            std::max(1 - TargetUnitManager->Action->UnitProperty->InterferMTraceAbility, 0.0f);
    // For a virtual attacker, downTime and beginRotateTime keep the values that Launch starts
    // with.
    if (Attacker->IsVirtual()) return launch;

    const MissileComAttr& common = DataAsset<MissileComAttr>("MissileComAttr");
    launch.downTime = common.MissileDownTime;
    // At a distance of 3000, with FormulaParamX 1000 and ParamY 500, the missile flies straight
    // for 4 seconds, unless the limits cut that. Without a target it takes the longest time.
    launch.beginRotateTime =
        TargetUnitManager ? Clamp((_targetInitDiatance - common.FormulaParamX) / MissileProperty->ParamY,
                                  common.RotateMinTime, common.RotateMaxTime)
                          : common.RotateMaxTime;
    return launch;
}

// ---- the flight

void MissileTrace::Update() {
    if (FlyTime >= LiveTime) return Destroy();
    // FlyTime is still 0 in the first Update, so the missile can't count as having left land
    // before its contact with the launcher's ground has had a frame to be noticed.
    if (FlyTime > 0 && _landsTouched == 0) _hasLeftLand = true;
    _localTrace.Trace(FlyTime, Time::Delta());
    FlyTime += Time::Delta();
}

void MissileTrace::SetTaregtNullFromTrace(bool needSendMsg) {
    // A missile that has no target, or has already lost it, stops here, so repeated calls send
    // nothing more.
    if (!TargetUnitManager.Last()) return;
    // Read before the reference is cleared, because the message still needs the number.
    const int targetActorNr = TargetUnitManager->ActorNr;
    TargetUnitManager = nullptr;
    // Each device flies its own copy, but only the one that drives the attacker tells the others.
    if (!needSendMsg || !Photon::Unit::IsDrivenHere(AttackerActorNr)) return;
    _missileTargetNullParameters[CloudMsgKey::attackerActorNr] = AttackerActorNr;
    _missileTargetNullParameters[CloudMsgKey::targetActorNr] = targetActorNr;
    _missileTargetNullParameters[CloudMsgKey::clientTime] = static_cast<float>(Time::SinceStart());
    _missileTargetNullParameters[CloudMsgKey::targetInitDistance] = _targetInitDiatance;
    _missileTargetNullParameters[CloudMsgKey::missileForward] = Object()->Forward();
    _missileTargetNullParameters[CloudMsgKey::fireId] = FireId;
    Game::CloudContainer().MsgBridge().SetMissileTargetNull(_missileTargetNullParameters);
}

/// Between two players, each device sees for itself whether the missile misses. Otherwise who draws more
/// frames would notice that sooner, and save the other one from the copy that is about to hit him.
void MissileTrace::SetTaregtNullFromRemote() {
    const bool isAfterMe = TargetUnitManager && TargetUnitManager->IsMyself();
    // If the local player is the target, word from another real player's device is ignored and the
    // missile here keeps its target until its own flight loses it. For a virtual attacker the
    // message counts even then.
    if (!isAfterMe || UnitActorNrMgr::IsVirtual(AttackerActorNr)) _localTrace.SetTargetNull(false);
}

// The smoke has to leave first, as it is still a child of the missile and would otherwise go into
// the pool with it. Listeners are told last, when the missile is already back in its pool.
void MissileTrace::Destroy() {
    _chunk->DelayDestroy();
    MissilePool::DestroyPooled(this);
    Messenger::Broadcast(MessengerName::MSG_MissileGone, this);
}

// Shows the explosion and ends the flight, but unlike MeetUnit it neither works out nor sends any
// damage.
void MissileTrace::ExplodeOn(const UnitManager& unit) {
    if (unit.IsMyself())
        ExplosionManager::MissileExplosionShort(unit.Keeper->Model);
    else
        ExplosionManager::MissileExplosionLong(unit.Keeper->Model);
    Destroy();
}

// ---- hits

void MissileTrace::OnTriggerEnter(const Contact& other) {
    // Counted before any return, even when the game is over, so that the exit that lowers the
    // count again always has its matching entry.
    if (other.layer == LayerMgr::Layer_Terrain()) ++_landsTouched;
    if (BattleManager::IsGameOver()) return;
    if (other.layer == LayerMgr::Layer_Weapon()) return MeetMissile(other);
    if (other.layer == LayerMgr::Layer_Terrain()) {
        // A missile that has touched land ever since its launch flies on through it. Update notes
        // when it is clear, and from then on land ends the flight.
        if (!_hasLeftLand) return;
        ExplosionManager::MissileToTerrainExplosion(Object()->Position());
        Destroy();
    } else if (other.layer == LayerMgr::Layer_Water()) {
        ExplosionManager::MissileToWaterExplosion(Object()->Position());
        Destroy();
    } else if (auto* unit = other.root ? other.root->Get<UnitManager>() : nullptr) {
        // Units of the missile's own camp neither stop it nor take damage.
        if (unit->Camp != _camp) MeetUnit(unit);
    }
}

void MissileTrace::OnTriggerStay(const Contact& other) {
    // An entry is reported only once, so an enemy missile that was too far away then is measured
    // again here for as long as the contact lasts.
    if (_observeMissileCollider && other.collider == _observeMissileCollider && !BattleManager::IsGameOver())
        MeetMissile(other);
}

void MissileTrace::OnTriggerExit(const Contact& other) {
    if (other.layer == LayerMgr::Layer_Terrain()) --_landsTouched;
    if (other.collider == _observeMissileCollider) _observeMissileCollider = nullptr;
}

/// Only players' missiles shoot down each other.
void MissileTrace::MeetMissile(const Contact& other) {
    const auto* missile = other.root ? other.root->Get<MissileTrace>() : nullptr;
    if (!missile || missile->_camp == _camp || !GameRoomMgr::Inst()->IsPVPOrCLGMode()) return;
    // Both sides of the comparison are squares, which saves a root: the default limit of 400 means
    // a distance of 20.
    const float distance = (missile->Object()->Position() - Object()->Position()).SquaredLength();
    if (distance > DataAsset<MissileComAttr>("MissileComAttr").M2MTriggerSqrDis) {
        // One missile is watched at a time, and a later one takes the place of the one before.
        _observeMissileCollider = other.collider;
        return;
    }
    // Both missiles get this call, but one explosion is enough.
    if (missile->Object()->Id() < Object()->Id())
        ExplosionManager::MissileExplosionLong(Object()->Position());
    // Ends this missile only; the other one ends itself in its own call.
    Destroy();
}

void MissileTrace::MeetUnit(UnitManager* unit) {
    if (unit->IsMyself())
        ExplosionManager::MissileExplosionShort(unit->Keeper->Model);
    else
        ExplosionManager::MissileExplosionLong(Object()->Position());
    // The hit and the right to report it are worked out before Destroy, since a missile that is
    // fired anew already holds the values of another flight.
    const Hit hit = DescribeHit(*unit);
    const bool isTold = IsJudgedHere(unit->ActorNr);
    // The missile returns to its pool first: whoever hears of the hit may fire it anew.
    Destroy();
    if (isTold) Game::CloudContainer().MsgBridge().ApplyDamage(hit.WriteTo(_applyDamageParameters));
}

/// The devices of the attacker and of the target decide whether the missile hits. On all others its flight is
/// only shown.
bool MissileTrace::IsJudgedHere(int targetActorNr) const {
    return Photon::Unit::IsDrivenHere(AttackerActorNr) || Photon::Unit::IsDrivenHere(targetActorNr);
}

Hit MissileTrace::DescribeHit(const UnitManager& unit) const {
    float critMultiplier = 1;
    Hit hit = Hit::On(unit);
    hit.DamageSource = DamageSource::Missile;
    hit.AttackerActorNr = AttackerActorNr;
    hit.WeaponName = MissileProperty->WeaponName;
    hit.FireId = FireId;
    // SetUp makes the collider equally large on all axes, so one of them is enough.
    hit.ColliderSize = MyCollider->Size().x;
    hit.TargetInitDistance = _targetInitDiatance;
    hit.MissileForward = Object()->Forward();
    hit.TargetForward = unit.Keeper->Model->Forward();
    // GetDamage also sets critMultiplier, so X2Damage can only be filled in after this call.
    hit.Damage = GetDamage(*hit.MissileForward, *hit.TargetForward, critMultiplier);
    hit.X2Damage = critMultiplier;
    return hit;
}

// Whether a hit is critical depends on distance and angle, not on chance: a higher
// X2DamageProbability widens the angle that counts. At 0.4 the widest angle is 36 degrees: up to
// 18 the damage doubles, up to 36 it is 1.5 times as much, and beyond that it stays as it is.
float MissileTrace::GetDamage(const Vector3& missileForward, const Vector3& targetForward,
                              float& critMultiplier) const {
    const auto& rules = DataAsset<SupplementPropertyData>("SupplementPropertyData");
    const float probability = MissileProperty->X2DamageProbability;
    // With CritBasicDis 500, CritAddDis 1000 and a probability of 0.4 the range is 900, or
    // CritMaxDis if that is less. It is compared with the distance at launch, not with the way
    // flown.
    const float range = std::min(rules.CritBasicDis + probability * rules.CritAddDis, rules.CritMaxDis);
    // The target's direction is reversed, so that a hit from straight ahead has an angle of 0 and
    // one from behind 180.
    const float widest = probability * 90, angle = Vector3::Angle(missileForward, -targetForward);
    critMultiplier = 1;
    if (_targetInitDiatance < range && angle <= widest) critMultiplier = angle <= widest / 2 ? 2 : 1.5f;

    float damage = MissileProperty->Damage * critMultiplier;
    // ElecDamage is added after the multiplication, so a critical hit does not increase it.
    if (Random::Shared().Unit() < MissileProperty->ElecDamageProb) damage += MissileProperty->ElecDamage;
    // The attacker may be gone before the missile hits. The addition is a share of the weapon's
    // plain damage: with damage 100, a double hit and a share of 0.1 the result is 200 + 10 = 210.
    if (Attacker && Attacker->Action->IsSpecialAttrActive(PlaneAttrType::HightEnergy_Atk))
        damage += MissileProperty->Damage * Attacker->Action->UnitProperty->HightEnergy_Atk;
    return damage;
}
