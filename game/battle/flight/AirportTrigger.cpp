#include "game/battle/flight/AirportTrigger.h"

#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void AirportTrigger::OnCreated() {
    Messenger::AddListener(MessengerName::MSG_SetCanLanding, this, &AirportTrigger::SetCanLanding);
}

void AirportTrigger::OnDestroyed() {
    Messenger::RemoveListener(MessengerName::MSG_SetCanLanding, this, &AirportTrigger::SetCanLanding);
}

void AirportTrigger::OnTriggerEnter(const Contact& other) {
    SceneObject* plane = other.root;
    if (plane != BattlefieldUnitsMgr::Inst()->Player()) return;
    other.collider->SetEnabled(false);  // the plane does not land a second time
    Log::Info("Landing!!!");
    canLanding&& IsGoodApproach(plane) ? Land(plane) : LandingFailed(plane);
}

bool AirportTrigger::IsGoodApproach(const SceneObject* plane) {
    constexpr float Steepest = 30, Fastest = 120;
    return std::abs(Vector3::Angle(plane->Forward(), Vector3::Up) - 90) <= Steepest &&
           plane->Get<SpeedControl>()->playerSpeed <= Fastest;
}

void AirportTrigger::LandingFailed(const SceneObject* plane) {
    constexpr int Nobody = -1;
    constexpr float Deadly = 999;
    plane->Get<UnitManager>()->ApplyDamage(Nobody, Deadly, DamageSource::Unknown);
}

void AirportTrigger::Land(SceneObject* plane) {
    _player = plane;
    _speed = plane->Get<SpeedControl>()->playerSpeed;
    const Vector3 forward = plane->Forward();
    _level = Quaternion::LookRotation({forward.x, 0, forward.z});
    plane->Get<ExecuteOrder>()->IsPlayerFlying = false;
}

void AirportTrigger::Update() {
    if (!_player) return;
    RollOut();
    if (_speed >= 0.5f) return;
    Messenger::Broadcast(MessengerName::MSG_LandingSuccess);
    Object()->Destroy();
}

void AirportTrigger::RollOut() {
    constexpr float DegreesPerSecond = 360;
    const float step = Time::Delta();
    _player->SetRotation(Quaternion::RotateTowards(_player->Rotation(), _level, DegreesPerSecond * step));
    SceneObject* fighter = _player->Find("Fighter");
    fighter->SetLocalRotation(Quaternion::Slerp(fighter->LocalRotation(), {}, 5 * step));
    _speed = isCarrier ? Lerp(_speed, 0, 2 * step) : MoveTowards(_speed, 0, 9 * step);
    _player->Move({0, 0, _speed * step});
}
