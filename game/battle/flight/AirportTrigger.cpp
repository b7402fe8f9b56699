/*
 * Waits for the living player's plane to touch the collider, then breaks it or takes it over.
 * WouldLand makes that choice, and CrashForecast asks it too, so warnings and landings follow the
 * same limits. After a landing, Update rolls the plane out until it is slow, broadcasts
 * MSG_LandingSuccess and destroys the object, so it serves one landing.
 */
#include "game/battle/flight/AirportTrigger.h"

#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/FighterOnTrigger.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void AirportTrigger::OnCreated() { Listen(MessengerName::MSG_SetCanLanding, &AirportTrigger::SetCanLanding); }

void AirportTrigger::OnTriggerEnter(const Contact& other) {
    // While a plane rolls out, further contacts can't start a second landing.
    if (_plane || !IsPlayer(other.root)) return;
    auto* plane = other.root->Get<ExecuteOrder>();
    if (!WouldLand(other.root->Forward(), plane->speedControl->playerSpeed)) return LandingFailed(other.root);
    Log::Info("Landing!!!");
    Land(plane);
}

bool AirportTrigger::IsPlayer(const SceneObject* root) {
    if (!BattlefieldUnitsMgr::Exist()) return false;
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    return player && player->Object() == root && player->Action->IsAlive();
}

bool AirportTrigger::WouldLand(const Vector3& way, float speed) const {
    constexpr float Steepest = 30, Fastest = 120, Askew = 40;
    // Flying square to an axis makes 90 degrees with it. With 30 allowed, the way may lie 60 to
    // 120 degrees from up, so climbs count like dives; with 40, a deck can be entered from either
    // end.
    const auto between = [](const Vector3& one, const Vector3& other, float most) {
        return std::abs(Vector3::Angle(one, other) - 90) <= most;
    };
    return canLanding && speed <= Fastest && between(way, Vector3::Up, Steepest) &&
           (!isCarrier || between(way, Object()->Right(), Askew));
}

void AirportTrigger::LandingFailed(const SceneObject* plane) {
    plane->GetInChildren<FighterOnTrigger>()->ApplyDamage();
}

void AirportTrigger::Land(ExecuteOrder* plane) {
    _plane = plane;
    _speed = plane->speedControl->playerSpeed;
    const Vector3 forward = plane->Object()->Forward();
    _level = Quaternion::LookRotation({forward.x, 0, forward.z});
    plane->Land();
}

void AirportTrigger::Update() {
    // A plane that dies while rolling out frees the runway without a message of success.
    if (_plane && !_plane->playerPlaneAction->IsAlive()) _plane = nullptr;
    if (!_plane) return;
    RollOut();
    if (_speed >= 0.5f) return;
    Messenger::Broadcast(MessengerName::MSG_LandingSuccess);
    Object()->Destroy();
}

void AirportTrigger::RollOut() {
    constexpr float DegreesPerSecond = 360;
    const float step = Time::Delta();
    SceneObject* root = _plane->Object();
    root->SetRotation(Quaternion::RotateTowards(root->Rotation(), _level, DegreesPerSecond * step));
    for (SceneObject* tilted : {_plane->Keeper->Fighter.Get(), _plane->FightRotate()})
        tilted->SetLocalRotation(Quaternion::Slerp(tilted->LocalRotation(), {}, 5 * step));
    // The deck brakes in proportion to the speed: 120 falls below Update's 0.5 in about 2.7
    // seconds, but would never reach zero. The runway takes off 9 a second, about 13 seconds from
    // 120.
    _speed = isCarrier ? Lerp(_speed, 0, 2 * step) : MoveTowards(_speed, 0, 9 * step);
    _plane->SpeedOnDeck = _speed;
    root->Move({0, 0, _speed * step});
    const Vector3 place = root->Position();
    const float onWheels = Object()->Position().y + _plane->Keeper->WheelHeight();
    root->SetPosition({place.x, Lerp(place.y, onWheels, 2.5f * step), place.z});
}
