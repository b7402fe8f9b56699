/*
 * Flies the player's plane by feeding touches and key presses into the engine's input, as somebody
 * at the screen would. Each update first makes sure that there is a plane to fly and a target,
 * then records a fresh sight of that target and hands the oldest kept one to steering, cannon and
 * speed, so these react late. Missiles and evasion follow the current state of the game, with
 * delays of their own. Keys and the finger stay down between updates; what is held is therefore
 * remembered, and released once he cannot play.
 */
#include "tests/pilots/ScreenPilot.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/MissileTarget.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/hud/MissileRadar.h"
#include "game/battle/hud/MissileWarning.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LayerMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pilots/Bearing.h"

using namespace engine;

namespace {
constexpr int StickFinger = 7;
constexpr float FarAside = 30;  // beyond the edge of the screen
}  // namespace

void ScreenPilot::Update() {
    // The steps below rely on CanPlay having set the HUD, the plane and the target in this same
    // update.
    if (!CanPlay()) return LetGo();
    Look();
    // Look has just added a sight, so there is a first one. The reference stays valid, as none of
    // the steps below changes the queue.
    const Sight& seen = _sights.front();
    Steer(seen);
    FireCannon(seen);
    FireMissile();
    Hurry(seen);
    Evade();
}

bool ScreenPilot::CanPlay() {
    _hud = dynamic_cast<HUDPage*>(PageMgr::GetPage("HUDPage", nullptr, false));
    const UnitManager* player =
        BattlefieldUnitsMgr::Exist() ? BattlefieldUnitsMgr::Inst()->PlayerUnitManager.Get() : nullptr;
    _plane = player ? dynamic_cast<PlayerPlaneAction*>(player->Action.Get()) : nullptr;
    if (!_hud || !_plane || !_plane->IsAlive() || EnterAnimMgr::IsPlayingNow() || BattleManager::IsGameOver())
        return false;
    // Comes after the checks above, because the choice needs the plane's camp and position.
    ChooseTarget();
    return _target != nullptr;
}

// Hold removes each key from _held, which ends the loop. It gets a copy of the name, since the
// entry itself disappears while Hold runs.
void ScreenPilot::LetGo() {
    while (!_held.empty()) Hold(Text(_held.back()).Str().c_str(), false);
    // LetGo runs in each update without play, but the exchange clears the flag, so the finger is
    // lifted only once.
    if (std::exchange(_isFingerDown, false)) Input::Feed({.kind = InputKind::TouchUp, .finger = StickFinger});
    _sights.clear();
    _alarmSince = 0;
}

// What the pilot sees

void ScreenPilot::ChooseTarget() {
    // A dead target is replaced at once, a living one reconsidered every three seconds, which
    // keeps him from wavering between two units of similar appeal.
    const bool isGone = !_target || !_target->Action->IsAlive();
    if (!isGone && Time::Now() < _nextChoice) return;
    _nextChoice = Time::Now() + 3;
    UnitManager* best = nullptr;
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetOtherUnits()) {
        if (!unit->Action->IsAlive() || unit->Camp == _plane->UnitManager->Camp) continue;
        if (!best || Appeal(*unit) < Appeal(*best)) best = unit;
    }
    // Old sights would steer him towards the former target. The delay begins anew with the queue:
    // for the first quarter of a second he knows only where the new target was when he chose it.
    if (best != _target) _sights.clear();
    _target = best;
}

/// How attractive a unit is as a target; lower is better. Near ones, visible ones and those that the mission
/// is about come first.
float ScreenPilot::Appeal(const UnitManager& unit) const {
    const Vector3 place = unit.Object()->Position();
    const float aside = AnglesTo(*_plane->Object(), place).Length();
    const float distance = (place - _plane->Object()->Position()).Length();
    const bool isWingman = Photon::GameRoomMgr::Inst()->GameMode == GameMode::CLG_SDW && unit.IsWingman();
    const float worth = isWingman || BattleManager::IsFlagTarget(&unit) ? 0.4f : 1;
    // A mission's target 2000 away and ahead counts as 800 and wins against an ordinary unit at
    // 900. When it is more than 30 degrees aside, it counts as 1200 and loses.
    return worth * distance * (aside < FarAside ? 1.0f : 1.5f);
}

void ScreenPilot::Look() {
    constexpr double Delay = 0.25;
    const Vector3 place = _target->Keeper->Model->Position();
    const float distance = (place - _plane->Object()->Position()).Length();
    // The time a shell needs to get there, during which the target is taken to fly straight on. At
    // a distance of 800 and a shell speed of 400 that is 2 seconds, so a target with speed 100 is
    // led by 200, times _lead.
    const float flight = distance / _plane->CannonProperty->Speed;
    const Vector3 speed = _target->Object()->Forward() * _target->Action->GetSpeed();
    // The first sight goes once the second is at least Delay old, so the first is the latest that
    // he may know of. One stays in any case.
    _sights.push_back({Time::Now(), AnglesTo(*_plane->Object(), place + speed * flight * _lead), distance});
    while (_sights.size() > 1 && _sights[1].time <= Time::Now() - Delay) _sights.pop_front();
}

// What the pilot does

void ScreenPilot::Steer(const Sight& seen) {
    constexpr float FullPushAt = 15;
    // Land goes before everything else. One glimpse of it keeps him climbing for a second, or he
    // would dive again as soon as the ray misses.
    if (IsLandAhead()) _pullUpUntil = Time::Now() + 1;
    if (Time::Now() < _pullUpUntil) return MoveStick({0, 1});
    if (IsLeaving(seen)) return MoveStick({0, 0.1f});
    // An aim 6 degrees to the right gives a push of 0.4. Beyond 15 degrees the push is cut to
    // length 1 and keeps its direction.
    const Vector2 push = seen.aim / FullPushAt;
    MoveStick(push.Length() > 1 ? push.Normalized() : push);
}

bool ScreenPilot::IsLeaving(const Sight& seen) {
    constexpr float TooNear = 450, FarEnough = 1200;
    // A target that moves is never left. For a standing one the last decision holds between the
    // two distances: he attacks until he is nearer than 450, then flies on until he is further
    // than 1200.
    if (_target->Action->GetSpeed() > 0) return false;
    if (seen.distance < TooNear) _isLeaving = true;
    if (seen.distance > FarEnough) _isLeaving = false;
    return _isLeaving;
}

bool ScreenPilot::IsLandAhead() const {
    constexpr float Seconds = 3.5f;
    const SceneObject* plane = _plane->Object();
    const float length = _plane->GetSpeed() * Seconds;
    const uint32_t land = 1u << LayerMgr::Layer_Terrain() | 1u << LayerMgr::Layer_Water();
    // Tilted about 8.5 degrees below the nose, so that level flight close to the ground counts
    // too. With speed 100 the ray is 350 long and meets flat land from a height of up to about 52.
    const Vector3 lower = (plane->Forward() - Vector3::Up * 0.15f).Normalized();
    return Physics::Ray(plane->Position(), lower, length, land).has_value();
}

void ScreenPilot::MoveStick(const Vector2& push) {
    const TouchJoyStick& stick = *_hud->TouchJoyStick;
    const Vector2 middle = stick.RestrictRect.Center();
    // The touch begins in the middle of the stick and stays down, so that later calls only drag
    // it. Callers keep the push within length 1, which is one radius.
    if (!_isFingerDown)
        Input::Feed({.kind = InputKind::TouchDown, .finger = StickFinger, .position = middle});
    _isFingerDown = true;
    Input::Feed(
        {.kind = InputKind::TouchMove, .finger = StickFinger, .position = middle + push * stick.Radius});
}

/// Fires for a second and a half, and then watches for a moment. For each burst he estimates anew how far to
/// aim ahead.
void ScreenPilot::FireCannon(const Sight& seen) {
    constexpr double Burst = 1.5, Pause = 0.7;
    constexpr float Aimed = 4;
    const bool isAimed = seen.distance < _plane->CannonProperty->Distance() && seen.aim.Length() < Aimed;
    // A burst begun at 10 lasts until 11.5, even if he loses his aim, and the next can begin after
    // 12.2.
    if (isAimed && Time::Now() > _burstStart + Burst + Pause) {
        _burstStart = Time::Now();
        // Sights taken before this moment still carry the former estimate, so the new one shows
        // only after the delay in Look.
        _lead = Random::Shared().Range(0.6f, 1.3f);
    }
    Hold("Space", Time::Now() < _burstStart + Burst);
}

/// Fires half a second after the sound that the missile has locked on.
void ScreenPilot::FireMissile() {
    constexpr double Delay = 0.5;
    const UnitManager* aimedAt = _plane->MissileGlobalTarget;
    const bool isLocked = aimedAt && aimedAt->Keeper->MissileTarget->GetLockState() == LockState::Locked;
    // The time moves on in each update without a lock or a ready missile, and stands still once he
    // has both. If that happens at 20, he fires after 20.5, and again after 21.5 if both still
    // hold.
    if (!isLocked || !_plane->IsMissileReady()) {
        _nextMissile = Time::Now() + Delay;
    } else if (Time::Now() > _nextMissile) {
        Tap("F");
        _nextMissile = Time::Now() + 2 * Delay;
    }
}

/// Flies fast towards far targets, and slowly behind near ones.
void ScreenPilot::Hurry(const Sight& seen) {
    if (Time::Now() < _nextSpeed) return;  // he waits until he sees what he has changed
    _nextSpeed = Time::Now() + 0.3;
    const bool isAhead = seen.aim.Length() < FarAside;
    const float energy = _hud->EnergyProgress;
    // He begins beyond 1500 with more than 80% of the energy, and goes on until he is nearer than
    // 900 or has less than 40%. A single limit would make him switch back and forth around it.
    const bool wants = seen.distance > 1500 && energy > 0.8f;
    const bool goesOn = _plane->IsSpeedUp() && seen.distance >= 900 && energy >= 0.4f;
    Hold("Left Shift", isAhead && (wants || goesOn));
    // Speeding up needs a distance of 900 or more, so the two keys are never wanted together.
    Hold("Left Ctrl", isAhead && seen.distance < 250);
}

/// Evades a missile with a single roll, a moment after the alarm.
void ScreenPilot::Evade() {
    constexpr double Delay = 0.8;
    // A warning that has faded to half its opacity or less counts as none, and the delay starts
    // again with the next.
    const bool isAlarmed =
        MissileRadar::Exist() && MissileRadar::Inst()->MissileWarning->text->Color().a > 0.5f;
    if (!isAlarmed) {
        _alarmSince = 0;
    } else if (_alarmSince == 0) {
        _alarmSince = Time::Now();
    } else if (Time::Now() > _alarmSince + Delay) {
        Tap(Random::Shared().Chance(0.5f) ? "J" : "L");
        // A start in the future holds back the next roll while the alarm lasts: after a roll at 5
        // it comes later than 8.8.
        _alarmSince = Time::Now() + 3;
    }
}

// Keeps in _held the keys that are down, each of them once. Asking for the state that a key
// already has feeds nothing, so callers may repeat their wish in each update.
void ScreenPilot::Hold(const char* key, bool isHeld) {
    const auto found = std::ranges::find(_held, Text(key));
    if ((found != _held.end()) == isHeld) return;
    Input::Feed({.kind = isHeld ? InputKind::KeyDown : InputKind::KeyUp, .text = key});
    if (isHeld)
        _held.emplace_back(key);
    else
        _held.erase(found);
}

// Presses and releases at once without touching _held, so it is only for keys that Hold does not
// use.
void ScreenPilot::Tap(const char* key) {
    Input::Feed({.kind = InputKind::KeyDown, .text = key});
    Input::Feed({.kind = InputKind::KeyUp, .text = key});
}
