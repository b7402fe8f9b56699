#pragma once

#include <unordered_map>

#include "game/battle/net/Hit.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Dictionaries.h"

/// Notes what a unit fires, so that only fired shots can hit, and no harder than the weapon allows.
class FiredWeapons {
public:
    /// `equipment` has the unit's properties by CloudMsgKey. Any weapon may be missing.
    explicit FiredWeapons(const RoomTable& equipment);

    void Update(float seconds);
    // These are called when the driver reports shots.

    /// A burst begins or ends.
    void CannonFire(const RoomTable& shot);
    /// Whether a missile was loaded.
    bool MissileFire(const RoomTable& shot);
    /// Ends the burst of a plane that was lost.
    void EndBurst(int bullets);

    /// The damage of a hit; 0 when there was no such shot. Each missile can hit once. The bonus is a share of
    /// the weapon's damage. The hit then names the weapon that was fired, whatever the device has said.
    float TakeHit(Hit& hit, float bonus);

    float ShellDamage() const { return _cannon ? _cannon->Damage : 0; }
    /// The shots from the player's stock, by the weapon's code.
    const StringIntDictionary& Used() const { return _used; }
    // The last ids. A player who comes back continues to count from them.
    int LastCannonFireId() const { return _lastBurst; }
    int LastMissileFireId() const { return _lastMissile; }

private:
    float TakeBullet(engine::Text& weaponName, float bonus);
    float TakeMissile(Hit& hit, float bonus);
    /// How many bullets can be in the air.
    float MostBullets() const;
    /// A plane carries two missiles. The next one may arrive together with them when packets were held up.
    static constexpr float MostLoaded = 3;

    engine::Ref<CannonProperty> _cannon, _freeCannon;
    engine::Ref<MissileProperty> _missile, _freeMissile;

    float _bullets = 0;
    int _lastBurst = 0;
    bool _isFiring = false;
    int _hitsOfBurst = 0;

    float _loaded = MostLoaded;
    int _lastMissile = 0;
    /// Missiles that have not hit yet, by their fire ids.
    std::unordered_map<int, engine::Ref<MissileProperty>> _missiles;

    StringIntDictionary _used;
};
