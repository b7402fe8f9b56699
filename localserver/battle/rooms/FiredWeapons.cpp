/*
 * Keeps a budget of shots for each weapon and grants damage only out of it. Update refills the
 * budgets with time, CannonFire and MissileFire note what the driver reports, and TakeHit uses up
 * one bullet or one noted missile for each hit it grants. The player's stock is charged apart from
 * that: for bullets when their burst ends, for missiles at launch, and only when there is a free
 * weapon to fall back on.
 */
#include "localserver/battle/rooms/FiredWeapons.h"

#include <algorithm>

#include "game/battle/net/CloudMsgKey.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

template <class Property>
Ref<Property> Find(const RoomTable& equipment, uint8_t key) {
    return Extensions::TryGet(equipment, key, Ref<Property>());
}

/// The weapon that was fired: `weapon`, or the free one when that is used up.
template <class Property>
const Ref<Property>& Named(const Text& name, const Ref<Property>& weapon, const Ref<Property>& freeWeapon) {
    // Without a free weapon the own one is returned whatever the name and count say.
    const bool isOwn = !freeWeapon || (weapon->WeaponName == name && weapon->Count > 0);
    return isOwn ? weapon : freeWeapon;
}

}  // namespace

FiredWeapons::FiredWeapons(const RoomTable& equipment)
    : _cannon(Find<CannonProperty>(equipment, CloudMsgKey::cannonProperty)),
      _freeCannon(Find<CannonProperty>(equipment, CloudMsgKey::freeCannonProperty)),
      _missile(Find<MissileProperty>(equipment, CloudMsgKey::missileProperty)),
      _freeMissile(Find<MissileProperty>(equipment, CloudMsgKey::freeMissileProperty)) {
    // Starts with a full budget, so that hits count before the first Update.
    if (_cannon) _bullets = MostBullets();
}

/// Limits how fast weapons fire. Frames and packets may come together, so a little more than their rate is
/// allowed.
void FiredWeapons::Update(float seconds) {
    constexpr float Tolerance = 1.25f, Launchers = 2;
    // With a SparkInterval of 0.1 one second adds 1.25 / 0.1 = 12.5 bullets; with a ReloadTime of
    // 5 it adds 1.25 * 2 / 5 = 0.5 missiles below.
    if (_cannon) _bullets = std::min(_bullets + Tolerance * seconds / _cannon->SparkInterval, MostBullets());
    if (_missile)
        _loaded = std::min(_loaded + Tolerance * Launchers * seconds / _missile->ReloadTime, MostLoaded);
}

// Needs a cannon, which callers check. A HotTime of 0.3 and a SparkInterval of 0.1 would allow 3
// bullets, which is raised to 5.
float FiredWeapons::MostBullets() const { return std::max(_cannon->HotTime / _cannon->SparkInterval, 5.0f); }

void FiredWeapons::CannonFire(const RoomTable& shot) {
    const int burst = Extensions::Get<int>(shot, CloudMsgKey::fireId);
    if (Extensions::Get<bool>(shot, CloudMsgKey::isCannonPressed)) {
        // Closes a burst whose end was not reported; with 0 bullets told, only its hits are
        // charged. The release of any burst but the last is ignored.
        EndBurst(0);
        _lastBurst = burst;
        _isFiring = true;
    } else if (burst == _lastBurst) {
        EndBurst(Extensions::TryGet(shot, CloudMsgKey::cannonConsumeCount, 0));
    }
}

/// Ends a burst, which may be reported twice. At least the bullets that have hit count as fired.
void FiredWeapons::EndBurst(int bullets) {
    // The exchange clears the flag at once, so a second report of the same end charges nothing.
    if (!std::exchange(_isFiring, false)) return;
    // If 12 bullets are reported but 15 have hit, 15 count as fired; with 10 left in stock, 10 are
    // taken and noted as used.
    const int fired = std::max(bullets, std::exchange(_hitsOfBurst, 0));
    if (!_freeCannon || fired <= 0) return;
    const int taken = std::min(fired, _cannon->Count);
    _cannon->Count -= taken;
    if (taken > 0) _used[_cannon->WeaponName] += taken;
}

bool FiredWeapons::MissileFire(const RoomTable& shot) {
    if (!_missile || _loaded < 1) return false;
    --_loaded;
    const auto& missile = Named(Extensions::Get<Text>(shot, CloudMsgKey::weaponName), _missile, _freeMissile);
    _lastMissile = Extensions::Get<int>(shot, CloudMsgKey::fireId);
    // The weapon is noted at launch because the count falls next: after the last own missile,
    // Named would answer with the free one, and the hit would get the wrong damage.
    _missiles[_lastMissile] = missile;
    if (_freeMissile && missile == _missile) {
        --missile->Count;
        ++_used[missile->WeaponName];
    }
    return true;
}

float FiredWeapons::TakeHit(Hit& hit, float bonus) {
    // Written as a negation so that NaN is refused too, not only zero and negative damage.
    if (!(hit.Damage > 0)) return 0;
    if (hit.DamageSource == DamageSource::Cannon && _cannon && hit.WeaponName)
        return std::min(hit.Damage, TakeBullet(*hit.WeaponName, bonus));
    if (hit.DamageSource == DamageSource::Missile && hit.FireId)
        return std::min(hit.Damage, TakeMissile(hit, bonus));
    return 0;
}

float FiredWeapons::TakeBullet(Text& weaponName, float bonus) {
    if (_bullets < 1) return 0;
    --_bullets;
    ++_hitsOfBurst;
    const auto& cannon = Named(weaponName, _cannon, _freeCannon);
    // Overwrites the name in the hit, so what is passed on names the weapon that set the damage.
    weaponName = cannon->WeaponName;
    return cannon->Damage * (1 + bonus) + cannon->PierceDamage;
}

float FiredWeapons::TakeMissile(Hit& hit, float bonus) {
    constexpr float BestHit = 2;
    // Extracting removes the id, so a second report of the same missile finds nothing and gives 0.
    const auto fired = _missiles.extract(*hit.FireId);
    if (fired.empty()) return 0;
    const MissileProperty& missile = *fired.mapped();
    hit.WeaponName = missile.WeaponName;
    // The upper limit of a hit: Damage 100, ElecDamage 10 and a bonus of 0.2 allow 100 * 2.2 + 10
    // = 230.
    return missile.Damage * (BestHit + bonus) + missile.ElecDamage;
}
