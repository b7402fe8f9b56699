#include "localserver/battle/rooms/Combat.h"

#include <algorithm>

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Extensions.h"

using namespace engine;
using Photon::PlaneEventCode;

void Combat::Hear(int senderNr, uint8_t code, const Boxed& content) {
    switch (code) {
        case PlaneEventCode::CannonFire:
        case PlaneEventCode::MissileFire:
            return PassOnShot(senderNr, code, content.As<RoomTable>());
        case PlaneEventCode::SetMissileTargetNull:
            if (IsDriver(senderNr,
                         Extensions::Get<int>(content.As<RoomTable>(), CloudMsgKey::attackerActorNr)))
                _room.PassOn(senderNr, code, content);
            return;
        case PlaneEventCode::ApplyDamage:
            return ApplyDamage(senderNr, content.As<RoomTable>());
        case PlaneEventCode::SpeedUp:
            if (BattleUnit* plane = _units.Find(senderNr)) plane->SetFast(content.As<bool>());
            return;
        case PlaneEventCode::Aerobatics:
            if (BattleUnit* plane = _units.Find(senderNr); plane && content.As<uint8_t>() != 0)
                plane->FlyManoeuvre();
            return;
    }
}

bool Combat::IsDriver(int senderNr, int actorNr) const {
    return senderNr == (UnitActorNrMgr::IsVirtual(actorNr) ? _room.Room().MasterActorNr : actorNr);
}

void Combat::PassOnShot(int senderNr, uint8_t code, const RoomTable& shot) {
    const int actorNr = Extensions::Get<int>(shot, CloudMsgKey::actorNr);
    BattleUnit* unit = _units.Find(actorNr);
    if (!unit || !unit->IsAlive() || !IsDriver(senderNr, actorNr)) return;
    if (code == PlaneEventCode::CannonFire)
        unit->Weapons.CannonFire(shot);
    else if (!unit->Weapons.MissileFire(shot))
        return;
    _room.PassOn(senderNr, code, shot);
}

void Combat::ApplyDamage(int senderNr, const RoomTable& told) {
    Hit hit = Hit::Read(told);
    if (hit.NeedResponse.value_or(false)) Acknowledge(senderNr, hit);
    BattleUnit* target = _units.Find(hit.ActorNr);
    if (!target || !target->IsAlive()) return;
    if (hit.DamageSource == DamageSource::Terrain) {
        hit.Damage = target->HP;
        if (IsCrash(senderNr, *target, hit)) Hurt(*target, nullptr, hit, told);
        return;
    }
    BattleUnit* attacker = _units.Find(hit.AttackerActorNr);
    if (!attacker || !attacker->IsAlive() || attacker->Camp() == target->Camp()) return;
    hit.Damage = target->Reduce(DamageOf(senderNr, *attacker, *target, hit), hit.DamageSource);
    if (hit.Damage <= 0) return;
    Hurt(*target, attacker, hit, told);
    // The bomb into which a plane has flown is gone. The device's own report of that is ignored, since it
    // could leave out the damage.
    if (hit.DamageSource == DamageSource::Bomb && target->IsAlive())
        Hurt(*attacker, target,
             {.ActorNr = attacker->ActorNr(), .DamageSource = DamageSource::Plane, .Damage = attacker->HP});
}

/// Confirms an event. A device repeats important ones until it hears this.
void Combat::Acknowledge(int senderNr, const Hit& hit) const {
    const RoomTable response{{CloudMsgKey::eventCode, PlaneEventCode::ApplyDamage},
                             {CloudMsgKey::actorNr, hit.ActorNr},
                             {CloudMsgKey::uniqueIndex, hit.UniqueIndex.value()}};
    _room.TellPlayer(senderNr, PlaneEventCode::EventResponse, response);
}

/// Whether the event reports a crash of the sender's own plane in its present life. Those that the computer
/// flies never crash by themselves.
bool Combat::IsCrash(int senderNr, const BattleUnit& unit, const Hit& hit) {
    return senderNr == unit.ActorNr() && hit.DieCount.value_or(unit.DieCount) == unit.DieCount;
}

/// The damage of a hit. Each device flies its own copy of a missile, so both sides may report that it has
/// hit. Of bullets only the shooter's reports count.
float Combat::DamageOf(int senderNr, BattleUnit& attacker, const BattleUnit& target, Hit& hit) const {
    const bool isAttackers = IsDriver(senderNr, attacker.ActorNr());
    const bool isTargets = IsDriver(senderNr, target.ActorNr());
    if (!isAttackers && (hit.DamageSource == DamageSource::Cannon || !isTargets)) return 0;
    const auto* bomb = dynamic_cast<const BalloonBombProperty*>(&attacker.Property());
    if (hit.DamageSource == DamageSource::Bomb) return bomb && isTargets ? bomb->Damage : 0;
    return attacker.Weapons.TakeHit(hit, attacker.AttackBonus());
}

void Combat::Strike(BattleUnit& attacker, BattleUnit& target, float damage) {
    Hurt(target, &attacker, {.ActorNr = target.ActorNr(), .Damage = damage});
}

void Combat::Destroy(BattleUnit& unit) {
    Hurt(unit, nullptr, {.ActorNr = unit.ActorNr(), .Damage = unit.HP});
}

/// Applies the damage. A unit that crashes soon after a hit counts as shot down by that enemy.
void Combat::Hurt(BattleUnit& target, BattleUnit* attacker, Hit hit, RoomTable told) {
    constexpr float PursuitTime = 6;
    target.LastSeen = hit.Position.value_or(target.LastSeen);
    if (attacker) {
        attacker->LastSeen = target.LastSeen;
        attacker->CritHits += hit.X2Damage.value_or(1) > 1;
        target.PursuerNr = attacker->ActorNr();
        target.PursuedTime = 0;
    }
    const Ref<BattleUnit> winner = target.PursuedTime < PursuitTime ? _units.Find(target.PursuerNr) : nullptr;
    const float taken = std::min(hit.Damage, target.HP);
    target.Hurt(hit.Damage);
    _listener.OnUnitHit(target, attacker, taken);
    const bool isDeadly = !target.IsAlive();
    if (isDeadly) {
        target.Die();
        if (winner) winner->CountKill();
        _units.TellChanges();
    }
    hit.AttackerActorNr = isDeadly && winner ? winner->ActorNr() : attacker ? attacker->ActorNr() : 0;
    hit.Deadly = isDeadly;
    hit.KillCount = winner ? winner->KillCount : 0;
    _room.Tell(PlaneEventCode::UpdateDamageContent, hit.WriteTo(told));
    if (isDeadly) _listener.OnUnitLost(target, winner);
}
