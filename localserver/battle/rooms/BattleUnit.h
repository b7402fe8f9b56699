#pragma once

#include <utility>

#include "game/battle/net/UnitGameData.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitPos.h"
#include "game/battle/units/UnitProperty.h"
#include "localserver/battle/rooms/FiredWeapons.h"

/// A unit of a battle on the server, which decides about armour, lives and kills for all devices.
class BattleUnit : public engine::Shared {
public:
    /// `equipment` has the values from which devices create the unit: its code, grade and properties, by
    /// CloudMsgKey.
    BattleUnit(engine::Ref<Photon::UnitGameData> gameData, RoomTable equipment, int lives);
    /// A unit that the computer drives, on the master's device.
    BattleUnit(const UnitPos& unit, PhotonUnitType type);

    int ActorNr() const { return GameData->ActorNr; }
    ::Camp Camp() const { return GameData->Camp; }
    bool IsPlayer() const { return GameData->PhotonUnitType == PhotonUnitType::Player; }
    bool IsAlive() const { return HP > 0; }
    /// The grade of a computer's pilot, or of a unit on the ground.
    int Grade() const;
    /// Whether the unit has lost its last life.
    bool IsOut() const { return !IsAlive() && LifeCount <= 1; }
    const UnitProperty& Property() const { return *_property; }

    /// Begins its first life, or the next one.
    void Enter(const ::Coord& coord);
    void Hurt(float damage) { SetHP(HP - damage); }
    void Die();
    /// Ends the unit with all its lives.
    void GiveUp();
    void CountKill();
    void Update(float seconds);
    /// The damage of a hit that the plane's equipment and manoeuvres let through.
    float Reduce(float damage, DamageSource source) const;
    /// The bonus as a share of a weapon's damage.
    float AttackBonus() const { return IsRested() ? _property->HightEnergy_Atk : 0; }
    void FlyManoeuvre() { _manoeuvreTime = ManoeuvreDuration; }
    void SetFast(bool isFast) { _isFast = isFast; }

    const engine::Ref<Photon::UnitGameData> GameData;
    float HP = 0;
    /// The lives that are left, including the present one.
    int LifeCount;
    const int TotalLifeCount;
    int KillCount = 0;
    int DieCount = 0;
    int Score = 0;
    int CritHits = 0;
    ::Coord Coord;
    FiredWeapons Weapons;

    /// Where the unit was when a device told its place last.
    engine::Vector3 LastSeen;
    /// The unit that has hit it last (0 for none), and the seconds since then.
    int PursuerNr = 0;
    float PursuedTime = 0;
    /// Seconds since the unit was lost.
    float DeadTime = 0;

    /// Everything about the unit, for devices that don't know it yet.
    RoomTable Introduction() const;
    /// The values that change during a battle.
    RoomTable State() const;
    /// Notes that the devices have to be told of a change.
    void Touch() { _isChanged = true; }
    /// Whether there was a change since the last call.
    bool TakeChange();

private:
    void SetHP(float hp);
    /// Whether the unit probably has much energy, which the server does not know exactly.
    bool IsRested() const;

    RoomTable _equipment;
    engine::Ref<UnitProperty> _property;
    bool _isFast = false;
    /// How long a manoeuvre counts, since devices tell only its beginning.
    static constexpr float ManoeuvreDuration = 2.5f;
    float _manoeuvreTime = 0;
    /// Seconds since the unit has used energy.
    float _restTime = 0;
    int _sequence = 1;
    bool _isChanged = false;
};
