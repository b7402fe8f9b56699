#pragma once

#include "localserver/battle/rooms/BattleUnits.h"

/// Is told of hits and their effects.
class IHitListener {
public:
    virtual ~IHitListener() = default;

    // The attacker is none when a unit has crashed by itself.

    virtual void OnUnitHit(BattleUnit& target, BattleUnit* attacker, float damage) = 0;
    virtual void OnUnitLost(BattleUnit& victim, BattleUnit* attacker) = 0;
};

/// Checks the shots and hits that devices report. Some may be wrong or forged, so each hit counts only once,
/// and only if the weapon could do it.
class Combat {
public:
    Combat(IBattleRoom& room, BattleUnits& units, IHitListener& listener)
        : _room(room), _units(units), _listener(listener) {}

    /// Handles an event of a player. Events about other things are ignored.
    void Hear(int senderNr, uint8_t code, const engine::Boxed& content);
    /// Lets a unit hit another, though no device has told so.
    void Strike(BattleUnit& attacker, BattleUnit& target, float damage);
    /// Destroys the unit without a shot.
    void Destroy(BattleUnit& unit);

private:
    /// Whether the sender's device drives the unit.
    bool IsDriver(int senderNr, int actorNr) const;
    void PassOnShot(int senderNr, uint8_t code, const RoomTable& shot);
    void ApplyDamage(int senderNr, const RoomTable& told);
    void Acknowledge(int senderNr, const Hit& hit) const;
    static bool IsCrash(int senderNr, const BattleUnit& unit, const Hit& hit);
    float DamageOf(int senderNr, BattleUnit& attacker, const BattleUnit& target, Hit& hit) const;
    /// `told` is the table that a device has sent, if any.
    void Hurt(BattleUnit& target, BattleUnit* attacker, Hit hit, RoomTable told = {});

    IBattleRoom& _room;
    BattleUnits& _units;
    IHitListener& _listener;
};
