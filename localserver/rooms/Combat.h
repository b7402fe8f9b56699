#pragma once

#include "localserver/rooms/BattleUnits.h"

/// Hears what hits do.
class IHitListener {
public:
    virtual ~IHitListener() = default;

    // The attacker is none when a unit has crashed by itself.

    virtual void OnUnitHit(BattleUnit& target, BattleUnit* attacker, float damage) = 0;
    virtual void OnUnitLost(BattleUnit& victim, BattleUnit* attacker) = 0;
};

/// Shots and hits. Several devices tell of them, and some may err or lie: only what the weapons can do
/// counts, and only once.
class Combat {
public:
    Combat(IBattleRoom& room, BattleUnits& units, IHitListener& listener)
        : _room(room), _units(units), _listener(listener) {}

    /// A player tells something; codes that are none of its matters do nothing.
    void Hear(int senderNr, uint8_t code, const engine::Boxed& content);
    /// The unit is lost without a shot.
    void Destroy(BattleUnit& unit);

private:
    /// Whether his device moves the unit.
    bool IsDriver(int senderNr, int actorNr) const;
    void PassOnShot(int senderNr, uint8_t code, const RoomTable& shot);
    void ApplyDamage(int senderNr, const RoomTable& hit);
    void Acknowledge(int senderNr, const RoomTable& hit) const;
    bool IsCrash(int senderNr, const BattleUnit& unit, const RoomTable& hit) const;
    float DamageOf(int senderNr, BattleUnit& attacker, const BattleUnit& target, const RoomTable& hit) const;
    void Hurt(BattleUnit& target, BattleUnit* attacker, float damage, RoomTable told);

    IBattleRoom& _room;
    BattleUnits& _units;
    IHitListener& _listener;
};
