#pragma once

#include <utility>

#include "game/battle/net/UnitGameData.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitPos.h"
#include "game/battle/units/UnitProperty.h"
#include "localserver/rooms/FiredWeapons.h"

/// A unit of a battle, as the server knows it: all devices follow what it says of armour, lives and kills.
class BattleUnit : public engine::Shared {
public:
    /// The equipment is what the devices make the unit from: its code, grade and properties, by CloudMsgKey.
    BattleUnit(engine::Ref<Photon::UnitGameData> gameData, RoomTable equipment, int lives);
    /// One that the computer drives, on the master's device.
    BattleUnit(const UnitPos& unit, PhotonUnitType type);

    int ActorNr() const { return GameData->ActorNr; }
    ::Camp Camp() const { return GameData->Camp; }
    bool IsPlayer() const { return GameData->PhotonUnitType == PhotonUnitType::Player; }
    bool IsAlive() const { return HP > 0; }
    /// Of the computer's pilot, or of a unit on the ground.
    int Grade() const;
    /// It does not come back.
    bool IsOut() const { return !IsAlive() && LifeCount <= 1; }
    const UnitProperty& Property() const { return *_property; }

    /// Begins its first life, or the next one.
    void Enter(const ::Coord& coord);
    void Hurt(float damage) { SetHP(HP - damage); }
    void Die();
    /// For good.
    void GiveUp();
    void CountKill();
    void Update(float seconds);
    /// What is left of a hit: the plane's equipment and its manoeuvres protect it.
    float Reduce(float damage, DamageSource source) const;
    /// As a part of a weapon's damage.
    float AttackBonus() const { return IsRested() ? _property->HightEnergy_Atk : 0; }
    void FlyManoeuvre() { _manoeuvreTime = ManoeuvreDuration; }
    void SetFast(bool isFast) { _isFast = isFast; }

    const engine::Ref<Photon::UnitGameData> GameData;
    float HP = 0;
    /// With the present one.
    int LifeCount;
    const int TotalLifeCount;
    int KillCount = 0;
    int DieCount = 0;
    int Score = 0;
    int CritHits = 0;
    ::Coord Coord;
    FiredWeapons Weapons;

    /// Where it was when something was last heard of it.
    engine::Vector3 LastSeen;
    /// Who hit it last, 0 for nobody, and the seconds since then.
    int PursuerNr = 0;
    float PursuedTime = 0;
    /// Since it was lost, in seconds.
    float DeadTime = 0;

    /// For devices that don't know it yet.
    RoomTable Introduction() const;
    /// What changes in a battle.
    RoomTable State() const;
    /// The devices must hear of it.
    void Touch() { _isChanged = true; }
    /// Whether they must, once.
    bool TakeChange();

private:
    void SetHP(float hp);
    /// It has much energy, as far as one can see from here.
    bool IsRested() const;

    RoomTable _equipment;
    engine::Ref<UnitProperty> _property;
    bool _isFast = false;
    /// Devices tell when a manoeuvre begins, not when it ends.
    static constexpr float ManoeuvreDuration = 2.5f;
    float _manoeuvreTime = 0;
    /// Since it has used energy.
    float _restTime = 0;
    int _sequence = 1;
    bool _isChanged = false;
};
