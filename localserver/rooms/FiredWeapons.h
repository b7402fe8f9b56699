#pragma once

#include <unordered_map>

#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitKinds.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Dictionaries.h"

/// What a unit fires, so that nothing hits that was not fired, nor harder than the weapon can.
class FiredWeapons {
public:
    /// The unit's properties by CloudMsgKey; it may lack any weapon.
    explicit FiredWeapons(const RoomTable& equipment);

    void Update(float seconds);
    // Of shots, as their driver tells of them.

    /// A burst begins or ends.
    void CannonFire(const RoomTable& shot);
    void MissileFire(const RoomTable& shot);
    /// The plane is lost: nobody tells any more how its burst ended.
    void EndBurst(int bullets);

    /// The damage of a hit, of which each missile has one; 0 when there was no such shot. The bonus is a part
    /// of the weapon's damage.
    float TakeHit(const RoomTable& hit, DamageSource source, float bonus);

    /// What came from the player's stock, by the weapon's code.
    const StringIntDictionary& Used() const { return _used; }
    // One who comes back goes on counting from here.
    int LastCannonFireId() const { return _lastBurst; }
    int LastMissileFireId() const { return _lastMissile; }

private:
    float TakeBullet(const RoomTable& hit, float bonus);
    float TakeMissile(int fireId, float bonus);
    /// How many bullets can be in the air.
    float MostBullets() const;

    engine::Ref<CannonProperty> _cannon, _freeCannon;
    engine::Ref<MissileProperty> _missile, _freeMissile;

    float _bullets = 0;
    int _lastBurst = 0;
    bool _isFiring = false;
    int _hitsOfBurst = 0;

    int _lastMissile = 0;
    /// Those that have not hit yet, by their fire ids.
    std::unordered_map<int, engine::Ref<MissileProperty>> _missiles;

    StringIntDictionary _used;
};
