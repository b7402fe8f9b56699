#include "localserver/battle/rooms/Combat.h"

#include <algorithm>

#include "game/battle/net/CloudMsgKey.h"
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
    const bool isPlayer = actorNr <= UnitActorNrMgr::MinActorNr;
    return senderNr == (isPlayer ? actorNr : _room.Room().MasterActorNr);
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

void Combat::ApplyDamage(int senderNr, const RoomTable& hit) {
    if (Extensions::TryGet(hit, CloudMsgKey::needResponse, false)) Acknowledge(senderNr, hit);
    BattleUnit* target = _units.Find(Extensions::Get<int>(hit, CloudMsgKey::actorNr));
    if (!target || !target->IsAlive()) return;
    const auto source = Extensions::Get<DamageSource>(hit, CloudMsgKey::damageSource);
    if (source == DamageSource::Terrain) {
        if (IsCrash(senderNr, *target, hit)) Hurt(*target, nullptr, target->HP, hit);
        return;
    }
    BattleUnit* attacker = _units.Find(Extensions::Get<int>(hit, CloudMsgKey::attackerActorNr));
    if (!attacker || !attacker->IsAlive() || attacker->Camp() == target->Camp()) return;
    const float damage = target->Reduce(DamageOf(senderNr, *attacker, *target, hit), source);
    if (damage <= 0) return;
    Hurt(*target, attacker, damage, hit);
    // The bomb into which a plane has flown is gone. The device's own report of that is ignored, since it
    // could leave out the damage.
    if (source == DamageSource::Bomb && target->IsAlive())
        Hurt(*attacker, target, attacker->HP,
             {{CloudMsgKey::actorNr, attacker->ActorNr()}, {CloudMsgKey::damageSource, DamageSource::Plane}});
}

/// Confirms an event. A device repeats important ones until it hears this.
void Combat::Acknowledge(int senderNr, const RoomTable& hit) const {
    const RoomTable response{{CloudMsgKey::eventCode, PlaneEventCode::ApplyDamage},
                             {CloudMsgKey::actorNr, Extensions::Get<int>(hit, CloudMsgKey::actorNr)},
                             {CloudMsgKey::uniqueIndex, Extensions::Get<int>(hit, CloudMsgKey::uniqueIndex)}};
    _room.TellPlayer(senderNr, PlaneEventCode::EventResponse, response);
}

/// Whether the event reports a crash of the sender's own plane in its present life. Those that the computer
/// flies never crash by themselves.
bool Combat::IsCrash(int senderNr, const BattleUnit& unit, const RoomTable& hit) {
    return senderNr == unit.ActorNr() &&
           Extensions::TryGet(hit, CloudMsgKey::dieCount, unit.DieCount) == unit.DieCount;
}

/// The damage of a hit. Each device flies its own copy of a missile, so both sides may report that it has
/// hit. Of bullets only the shooter's reports count.
float Combat::DamageOf(int senderNr, BattleUnit& attacker, const BattleUnit& target,
                       const RoomTable& hit) const {
    const auto source = Extensions::Get<DamageSource>(hit, CloudMsgKey::damageSource);
    const bool isAttackers = IsDriver(senderNr, attacker.ActorNr());
    if (!isAttackers && (source == DamageSource::Cannon || !IsDriver(senderNr, target.ActorNr()))) return 0;
    const auto* bomb = dynamic_cast<const BalloonBombProperty*>(&attacker.Property());
    if (source == DamageSource::Bomb) return bomb && IsDriver(senderNr, target.ActorNr()) ? bomb->Damage : 0;
    return attacker.Weapons.TakeHit(hit, source, attacker.AttackBonus());
}

void Combat::Destroy(BattleUnit& unit) {
    Hurt(unit, nullptr, unit.HP,
         {{CloudMsgKey::actorNr, unit.ActorNr()}, {CloudMsgKey::damageSource, DamageSource::Unknown}});
}

/// Applies the damage. A unit that crashes soon after a hit counts as shot down by that enemy.
void Combat::Hurt(BattleUnit& target, BattleUnit* attacker, float damage, RoomTable told) {
    constexpr float PursuitTime = 6;
    target.LastSeen = Extensions::TryGet(told, CloudMsgKey::position, target.LastSeen);
    if (attacker) {
        attacker->LastSeen = target.LastSeen;
        attacker->CritHits += Extensions::TryGet(told, CloudMsgKey::x2Damage, 1.0f) > 1;
        target.PursuerNr = attacker->ActorNr();
        target.PursuedTime = 0;
    }
    const Ref<BattleUnit> winner = target.PursuedTime < PursuitTime ? _units.Find(target.PursuerNr) : nullptr;
    const float taken = std::min(damage, target.HP);
    target.Hurt(damage);
    _listener.OnUnitHit(target, attacker, taken);
    const bool isDeadly = !target.IsAlive();
    if (isDeadly) {
        target.Die();
        if (winner) winner->CountKill();
        _units.TellChanges();
    }
    told[CloudMsgKey::attackerActorNr] = isDeadly && winner ? winner->ActorNr()
                                         : attacker         ? attacker->ActorNr()
                                                            : 0;
    told[CloudMsgKey::damage] = damage;
    told[CloudMsgKey::deadly] = isDeadly;
    told[CloudMsgKey::killCount] = winner ? winner->KillCount : 0;
    _room.Tell(PlaneEventCode::UpdateDamageContent, told);
    if (isDeadly) _listener.OnUnitLost(target, winner);
}
