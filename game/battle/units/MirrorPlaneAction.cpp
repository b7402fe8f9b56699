#include "game/battle/units/MirrorPlaneAction.h"

#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Extensions.h"

using namespace engine;

/// In a new life the plane's speed is measured anew: the way to its new place was no flight.
void MirrorPlaneAction::OnEnabled() {
    _lastMeasureSpeedTime = Time::Now();
    _lastPosition = Object()->Position();
    _nowSpeed = 0;
}

void MirrorPlaneAction::FrameUpdate() {
    MeasureSpeed();
    if (_isRemoteCannonPressed) RepeatCannonFire();
}

void MirrorPlaneAction::MeasureSpeed() {
    constexpr float MeasureSpeedInterval = 0.1f;
    const double time = Time::Now() - _lastMeasureSpeedTime;
    if (time <= MeasureSpeedInterval) return;
    _lastMeasureSpeedTime = Time::Now();
    const Vector3 position = Object()->Position();
    _nowSpeed = (position - _lastPosition).Length() / static_cast<float>(time);
    _lastPosition = position;
}

void MirrorPlaneAction::RepeatCannonFire() {
    _cannonContinueTime += Time::Delta();
    if (_cannonContinueTime > _cannonLeftTime) {
        _isRemoteCannonPressed = false;
        return;
    }
    if (!_cannonRhythm.IsDue(CannonProperty->SparkInterval)) return;
    CannonFire_Base(UnitManager, CannonProperty, Object()->Position(), Object()->Rotation(), LastCannonFireId,
                    false);
}

void MirrorPlaneAction::CannonFireRemote(const RoomTable& payload) {
    const int fireId = Extensions::Get<int>(payload, CloudMsgKey::fireId);
    const float leftTime = Extensions::Get<float>(payload, CloudMsgKey::cannonLeftTime);
    const bool isPressed = Extensions::Get<bool>(payload, CloudMsgKey::isCannonPressed);
    if (fireId < LastCannonFireId) return;  // the message belongs to an older burst
    LastCannonFireId = fireId;
    _cannonLeftTime = leftTime;
    _isRemoteCannonPressed = isPressed;
    _cannonContinueTime = 0;
}

void MirrorPlaneAction::MissileFireRemote(const RoomTable& payload) {
    const int fireId = Extensions::Get<int>(payload, CloudMsgKey::fireId);
    const int targetActorNr = Extensions::Get<int>(payload, CloudMsgKey::targetActorNr);
    LastMissileFireId = fireId;
    // A player's missile starts with the speed of his plane, so that it meets its target at the same time on
    // both devices.
    const float startSpeed = UnitManager->IsVirtual() ? 0 : GetSpeed();
    MissileFire_Base(fireId, UnitManager, MissileProperty, startSpeed, {}, Object()->Position(),
                     Object()->Rotation(), BattlefieldUnitsMgr::Inst()->GetUnitManager(targetActorNr));
}

float MirrorPlaneAction::GetSpeed() const {
    return std::abs(_nowSpeed) < 0.01f ? PlaneProperty->NormalSpeed : _nowSpeed;
}

/// In battles on this device; rooms tell of damage with the unit's data.
void MirrorPlaneAction::ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) {
    PlaneActionBase::ApplyDamage(attackerActorNr, damage, damageSource);
    RefreshSmoke();
}

void MirrorPlaneAction::UpdateUnitData(const RoomTable& data) {
    PlaneActionBase::UpdateUnitData(data);
    RefreshSmoke();
}

/// The room also tells of planes that are lost.
void MirrorPlaneAction::RefreshSmoke() {
    if (HP < SmokeThresholdHP && !_planeSmokeControl && IsAlive()) ShowPlaneSmoke();
    if (HP > SmokeThresholdHP) HidePlaneSmoke();
}

void MirrorPlaneAction::ShowPlaneSmoke() {
    _planeSmokeControl = PlaneSmokePool::CreatePooled(Keeper->Model->Position(), {});
    if (_planeSmokeControl) _planeSmokeControl->Target = Keeper->Model;
}

void MirrorPlaneAction::HidePlaneSmoke() {
    if (!_planeSmokeControl) return;
    _planeSmokeControl->End();
    _planeSmokeControl = nullptr;
}

void MirrorPlaneAction::Die() {
    PlaneActionBase::Die();
    _isRemoteCannonPressed = false;
    _cannonContinueTime = 0;
    HidePlaneSmoke();
}
