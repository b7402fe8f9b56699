/*
 * Reckons a plane's strength as one number by which opponents are matched. GetMatchFactor raises
 * the combat power by medals and stage; CombatPower multiplies factors for agility, attack and
 * defence, taken from the plane's attributes with its active equipment. Duels have their own
 * constants in these formulas, so a change for one kind of mode leaves the other as it is. Agility
 * can also be matched by itself, through GetCurrentAgility and GetAgilityThreshold.
 */
#include "game/battle/matching/MatchFactorCalc.h"

#include <cmath>

#include "game/common/Debugger.h"
#include "game/config/GameModeHelper.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;
using A = PlaneAttrType;

namespace {

bool IsDuel(GameMode mode) {
    return mode == GameMode::PHOTON_VER_1V1 || mode == GameMode::CLG_SC || mode == GameMode::CLG_BB;
}

}  // namespace

// Modes that are neither PVP nor duels give 0. With 3000 medals, stage 2 and a power of 1000, the
// result is 2 * 600 + (0.08 + 0.5 + 1) * 1000 = 2780. Medals beyond 6000 add nothing more.
float MatchFactorCalc::GetMatchFactor(const Text& plane, GameMode gameMode, int medal, int stage) {
    if (!GameModeHelper::IsPVPMode(gameMode) && !IsDuel(gameMode)) return 0;
    const float medalShare = std::min(static_cast<float>(medal) / 6000, 1.0f);
    const float power = CombatPower(plane, gameMode);
    const float stageShare = static_cast<float>(stage) * 0.04f;
    Debugger::LogFormat("match factor: combat power {0}, medals {1}, stage {2}", power, medalShare,
                        stageShare);
    return static_cast<float>(stage * 600) + (stageShare + (medalShare + 1)) * power;
}

float MatchFactorCalc::CombatPower(const Text& planeCode, GameMode gameMode) {
    PlaneAttrCalc plane = PlaneAttrCalc::OfPlayer(planeCode);
    plane.SetEquipment(EquipRecordMgr::Inst()->GetAllActiveEquipments(planeCode));
    const float agility = GetAgilityFactor(plane, gameMode);
    const float attack = GetAttackFactor(plane, gameMode);
    // The exponent dampens large differences: twice the product gives about 1.68 times the power.
    return std::pow(attack * (agility * GetDefenceFactor(plane, gameMode)), 0.75f);
}

// Takes the premium snapshot into account but not the equipment, unlike CombatPower.
float MatchFactorCalc::GetCurrentAgility(const Text& planeCode) {
    PlaneAttrCalc plane = PlaneAttrCalc::OfPlayer(planeCode);
    plane.SetPremium(PremiumRecordMgr::Inst()->Snapshot());
    return plane.GetAttr(A::Agility);
}

// The range narrows with medals. At 5000 medals the tolerance is 0.05, so an agility of 40 gives
// 38 to 42; from 10,000 medals on, both ends equal the agility itself.
Threshold MatchFactorCalc::GetAgilityThreshold(float agility, int medal) {
    const float tolerance = std::max(0.1f - static_cast<float>(medal) / 100'000, 0.0f);
    return {(1 - tolerance) * agility, (1 + tolerance) * agility};
}

// Both formulas give 1 for agility 36, speed 120, acceleration 1, energy 100 and energy recovery
// 4. Agility has to stay below 64 in duels and below 66 elsewhere, since the divisor reaches zero
// there.
float MatchFactorCalc::GetAgilityFactor(const PlaneAttrCalc& plane, GameMode gameMode) {
    const float agility = plane.GetAttr(A::Agility), speed = plane.GetAttr(A::Speed),
                acceleration = plane.GetAttr(A::Acc);
    float motion;
    if (IsDuel(gameMode)) {
        const float turn = 28 / (64 - agility);
        motion = (acceleration + 14) * ((speed + 480) * turn / 600) / 15;
    } else {
        const float turn = 30 / (66 - agility);
        motion = (acceleration + 6.5f) * ((speed + 80) * turn / 200) / 7.5f;
    }
    const float energy = (plane.GetAttr(A::Energy) + 600) * motion / 700;
    return (plane.GetAttr(A::EnergyRec) + 16) * energy / 20;
}

/// Every plane counts with the plainest weapons.
float MatchFactorCalc::GetAttackFactor(PlaneAttrCalc plane, GameMode gameMode) {
    plane.SetWeapon(WeaponPropertyMgr::FreeMissile());
    const float missile = GetMissileFactor(plane, gameMode);
    plane.SetWeapon(WeaponPropertyMgr::FreeCannon());
    const float cannon = GetCannonFactor(plane, gameMode);
    // A missile factor of 100 and a cannon factor of 200 give 0.7 * 100 + 0.3 * 200 = 130. In a
    // duel the better weapon weighs more, whichever it is: 0.6 * 200 + 0.4 * 100 = 160.
    if (!IsDuel(gameMode)) return 0.7f * missile + 0.3f * cannon;
    return 0.6f * std::max(missile, cannon) + 0.4f * std::min(missile, cannon);
}

// Tracing 10, lock speed 0.8, lock range 2000, reload 0.25, speed 400 and critical probability
// 0.05 make the other terms cancel out, so that the result is the plain damage in both formulas.
float MatchFactorCalc::GetMissileFactor(const PlaneAttrCalc& plane, GameMode gameMode) {
    const float damage = plane.GetAttr(A::MDmg), tracing = plane.GetAttr(A::MTraceAbility),
                lockSpeed = plane.GetAttr(A::MLockSpd), lockRange = plane.GetAttr(A::MLockRng),
                reload = plane.GetAttr(A::MReloadSpd), speed = plane.GetAttr(A::MSpd);
    const float critical = (plane.GetAttr(A::CritProb) + 3.45f) / 3.5f;
    if (IsDuel(gameMode)) {
        const float hits = damage * (tracing + 27.5f) / 37.5f * (lockSpeed - 0.3f);
        const float shots = (reload + 1) * ((lockRange + 3000) * (2 * hits) / 5000) / 1.25f;
        return (speed + 2000) * critical * shots / 2400;
    }
    const float hits = damage * (tracing + 20) / 30 * (lockSpeed + 2.4f) / 3.2f;
    const float shots = reload * ((lockRange + 500) * hits / 2500) * 4;
    return (speed + 800) * critical * shots / 1200;
}

// Range 1000, precision 30 and a heat threshold of 3 make their terms 1 in both formulas. Cooling
// does so at 0.25 in duels and at 0.5 elsewhere.
float MatchFactorCalc::GetCannonFactor(const PlaneAttrCalc& plane, GameMode gameMode) {
    const float damage = 13 * plane.GetAttr(A::CDmg), precision = plane.GetAttr(A::CPrecision),
                endurance = (plane.GetAttr(A::CHotThreshold) + 7) / 10, cooling = plane.GetAttr(A::CColdSpd),
                range = plane.GetAttr(A::CFireRng);
    if (IsDuel(gameMode))
        return (range + 4000) * (cooling + 1) * (endurance * (precision - 10) * damage / 20) / 1.25f / 5000;
    return (range + 1500) * (cooling + 0.75f) * (endurance * (precision + 10) * damage / 40) / 1.25f / 2500;
}

float MatchFactorCalc::GetDefenceFactor(const PlaneAttrCalc& plane, GameMode gameMode) {
    const bool isDuel = IsDuel(gameMode);
    const float missileShare = isDuel ? 0.6f : 0.7f;
    // Dividing by what gets through turns a reduction into extra armour: half the missile damage
    // and full cannon damage give 0.6 / 0.5 + 0.4 = 1.6 in a duel and 1.7 elsewhere. Both
    // reductions must stay below 1.
    const float toughness =
        missileShare / (1 - plane.GetAttr(A::MDmgRdc)) + (1 - missileShare) / (1 - plane.GetAttr(A::CDmgRdc));
    // Without reductions this is 1. A lock speed reduction of 0.25 gives 1.2 in a duel and 1.4
    // elsewhere.
    const float hidden = (1 + 0.25f * plane.GetAttr(A::eMLockRngRdc)) *
                         (1 + plane.GetAttr(A::eMLockSpdRdc) / (isDuel ? 1.25f : 0.625f)) *
                         (1 + (isDuel ? 0.5f : 1) * plane.GetAttr(A::eMTraceAbilityRdc));
    // A dodge speed of 0.23 makes the first part 1; the 0.02 keeps a plane with none from counting
    // as defenceless.
    return (plane.GetAttr(A::DodgeMotionSpd) + 0.02f) * 4 * plane.GetAttr(A::Armor) * toughness * hidden;
}
