/*
 * Sets two planes against each other and measures how each side did. Run steps the field until a
 * deadly hit or for 180 seconds, and OnHit, which listens only during these steps, books each hit
 * to the side that fired it. Count then adds the shots. A Fight serves for one Run, since its
 * time, hits and end are never reset.
 */
#include "tests/pilots/Fight.h"

#include <algorithm>

#include "game/battle/net/Hit.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "tests/pilots/AveragePlayer.h"

using namespace engine;

// The quickest time starts at infinity, so a fight without a victory leaves the minimum as it was.
void Success::Add(const Success& other) {
    wins += other.wins;
    seconds += other.seconds;
    quickest = std::min(quickest, other.quickest);
    bullets += other.bullets;
    bulletHits += other.bulletHits;
    missiles += other.missiles;
    evaded += other.evaded;
}

Fight::Fight(Battlefield& field, First first, int grade, bool isSwapped)
    : _field(field),
      _first(Enter(grade, Camp::Blue, !isSwapped)),
      _second(Enter(grade, Camp::Red, isSwapped)) {
    AIPlaneAction* plane = _first.plane;
    if (first == First::Player) plane->Object()->Add<AveragePlayer>()->TakeOver(plane, grade);
    for (const Side* side : {&_first, &_second})
        side->plane->UpdateHp(side->plane->PlaneProperty->OriginalHP);
}

Fight::Side Fight::Enter(int grade, Camp camp, bool isWest) {
    AIPlaneAction* plane = _field.Add(grade, camp, {isWest ? -900.0f : 900.0f, 1500, 0}, isWest ? 90 : 270);
    return {plane, plane->ActorNr, {}};
}

std::pair<Success, Success> Fight::Run(float frameTime) {
    constexpr double Longest = 180;
    Messenger::AddListener(MessengerName::MSG_UnitDecreaseHP, this, &Fight::OnHit);
    // The time grows after the step, so hits of the first step come at 0. That is why firstHit is
    // -1 until there is one.
    for (; !_isOver && _time < Longest; _time += frameTime) _field.Step(frameTime);
    Messenger::RemoveListener(MessengerName::MSG_UnitDecreaseHP, this, &Fight::OnHit);
    // Counting comes before the field is cleared, because it looks for missiles still in the
    // scene.
    Count(_first);
    Count(_second);
    _field.Clear();
    while (MissilePool::ActiveCount() + BulletPool::ActiveCount() > 0) _field.Step(frameTime);
    return {_first.success, _second.success};
}

void Fight::OnHit(const RoomTable& table) {
    const Hit hit = Hit::Read(table);
    const int attacker = hit.AttackerActorNr;
    if (_isOver || (attacker != _first.actorNr && attacker != _second.actorNr)) return;
    Side* side = attacker == _first.actorNr ? &_first : &_second;
    const bool isMissile = hit.DamageSource == DamageSource::Missile;
    ++(isMissile ? side->missileHits : side->success.bulletHits);
    if (side->firstHit < 0) side->firstHit = _time;
    // A hit that does not say whether it was deadly counts as not deadly. A first hit at 12 and
    // the deadly one at 20 give 20 seconds and a quickest of 8.
    _isOver = hit.Deadly.value_or(false);
    if (!_isOver) return;
    side->success.wins = 1;
    side->success.seconds = _time;
    side->success.quickest = _time - side->firstHit;
}

/// Counts missiles. Those that are still in the air don't count as evaded.
void Fight::Count(Side& side) {
    const auto missiles = Scenes::FindAll<MissileTrace>();
    const auto flying = std::ranges::count(missiles, side.actorNr, &MissileTrace::AttackerActorNr);
    side.success.bullets = side.plane.Last()->LastCannonFireId;
    side.success.missiles = side.plane.Last()->LastMissileFireId;
    // Of 6 missiles fired, with 3 hits and 1 still flying, 2 were evaded.
    side.success.evaded = side.success.missiles - side.missileHits - static_cast<int>(flying);
}
