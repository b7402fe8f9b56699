/*
 * Turns the attributes of planes and weapons into the property objects a battle works with, along
 * two paths. For a player, ConfigPlane reads a PlaneAttrCalc and builds the plane, the chosen
 * weapons and the free weapons that differ from them. For a computer's pilot, ConfigAIPlane looks
 * up the row of a grade and hands it to the helpers of the unnamed namespace. ConfigSpyPlane mixes
 * the two, with a pilot's row but the player's speed limits. On both paths rates become times as 1
 * / rate, so a rate must not be 0.
 */
#include "game/battle/units/PropertyCfg.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/units/SupplementPropertyData.h"
#include "game/common/DataAsset.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;
using enum PlaneAttrType;

namespace {

const SupplementPropertyData& Rules() { return DataAsset<SupplementPropertyData>("SupplementPropertyData"); }

// With the defaults of SupplementPropertyData, a speed of 120 gives a maximum of 2 * 120 = 240 and
// a minimum of 60 + 3600 / 120 = 90. The minimum falls towards SpeedDownBasic as planes get
// faster. The speed is a divisor, so it must not be 0.
void SetPlayerSpeed(PlaneProperty& plane, float speed) {
    plane.NormalSpeed = plane.NowSpeed = speed;
    plane.MaxSpeed = Rules().AccArg * speed;
    plane.MinSpeed = Rules().SpeedDownBasic + Rules().SpeedDownArg / speed;
}

/// What the table has for a computer's pilot of this grade.
struct PilotValues {
    float Value(PlaneAttrType type) const { return row.GetAttrValueOrDefault(type); }
    /// A value that may also depend on the plane's nature.
    float Scaled(PlaneAttrType type) const {
        // Without this flag the nature is not even looked up. With it, a value of 100 and a scale
        // of 1.2 give 120.
        if (!row.UseExtraAttrScale) return Value(type);
        const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode);
        return Value(type) * AIPlaneAttrMgr::Inst()->GetExtraAttrScale(nature, type);
    }
    /// Whether there is a weapon of this number, whose looks the pilot's can have.
    static bool IsWeapon(WeaponType type, int id) {
        return WeaponPropertyMgr::Inst()->GetWeaponProperty(type, id) != nullptr;
    }

    // Both members are borrowed, so a PilotValues must not outlive the row and the code it was
    // made from.
    const AIPlaneAttr& row;
    const Text& planeCode;
};

Ref<PlaneProperty> PlaneOf(const PilotValues& values) {
    auto plane = Make<PlaneProperty>();
    // Agility and armour go through the scale for the plane's nature, while speed is taken as it
    // stands.
    plane->RotateSpeed = values.Scaled(Agility);
    plane->OriginalHP = values.Scaled(Armor);
    plane->NormalSpeed = plane->NowSpeed = values.Value(Speed);
    // Pilots get plain multiples instead of the limits in SetPlayerSpeed: a speed of 120 may vary
    // from 72 to 240.
    plane->MaxSpeed = 2 * plane->NormalSpeed;
    plane->MinSpeed = 0.6f * plane->NormalSpeed;
    return plane;
}

Ref<CannonProperty> CannonOf(const PilotValues& values) {
    auto cannon = Make<CannonProperty>();
    // An id that the weapon table lacks is not set, so the cannon keeps the id it was made with.
    // Its values come from the pilot's row either way.
    if (PilotValues::IsWeapon(WeaponType::Cannon, values.row.CannonID))
        cannon->SetWeaponId(values.row.CannonID);
    cannon->Speed = values.Value(CSpd);
    cannon->ColliderSize = values.Value(CPrecision);
    cannon->HotTime = values.Value(CHotThreshold);
    cannon->Damage = values.Scaled(CDmg);
    cannon->SetDistance(values.Value(CFireRng));
    // A frequency of 5 becomes an interval of 0.2.
    cannon->SparkInterval = 1 / values.Value(CFreq);
    return cannon;
}

Ref<MissileProperty> MissileOf(const PilotValues& values) {
    // Fixed here and not read from the row; the player's missiles have their own constant in
    // ConfigMissilePropertyToAir.
    constexpr float LiveTime = 8;
    auto missile = Make<MissileProperty>();
    if (PilotValues::IsWeapon(WeaponType::Missile, values.row.MissileID))
        missile->SetWeaponId(values.row.MissileID);
    missile->ColliderSize = values.Value(MPrecision);
    // Speeds of locking and reloading become durations, so 0.5 turns into 2 and a higher speed
    // means a shorter wait.
    missile->LockTime = 1 / values.Value(MLockSpd);
    missile->ReloadTime = 1 / values.Value(MReloadSpd);
    missile->LiveTime = LiveTime;
    missile->Speed = values.Value(MSpd);
    missile->SpeedUp = values.Value(MAcc);
    missile->MaxRotateAngle = values.Value(MTraceAngMax);
    missile->SetLockDistance(values.Value(MLockRng));
    missile->TraceAbility = values.Value(MTraceAbility);
    missile->Damage = values.Scaled(MDmg);
    return missile;
}

}  // namespace

PropertyCfg::Occasion PropertyCfg::Occasion::Here() {
    // Exist is asked first, so Inst is not called without a room manager; the battle then counts
    // as not against others.
    return {&WeaponRecordHelper::GetAmountLeftWithConsume,
            Photon::GameRoomMgr::Exist() && Photon::GameRoomMgr::Inst()->IsPVPOrCLGMode()};
}

PropertyCfg::Properties PropertyCfg::ConfigPlane(const PlaneAttrCalc& plane, const Text& missileCode,
                                                 const Text& cannonCode, const Occasion& occasion) {
    Properties properties;
    properties.plane = ConfigPlaneProperty(plane);
    // The weapon methods take the calculator by value, so each sets its weapon in its own copy and
    // the caller's object, which is const here, stays as it was.
    properties.missile = ConfigMissilePropertyToAir(plane, missileCode, occasion);
    properties.cannon = ConfigCannonProperty(plane, cannonCode, occasion);
    const Text freeMissile = WeaponPropertyMgr::FreeMissile(), freeCannon = WeaponPropertyMgr::FreeCannon();
    // A chosen weapon that is itself the free one needs no replacement. Its reference then stays
    // empty, which users of the result have to expect.
    if (missileCode != freeMissile)
        properties.freeMissile = ConfigMissilePropertyToAir(plane, freeMissile, occasion);
    if (cannonCode != freeCannon) properties.freeCannon = ConfigCannonProperty(plane, freeCannon, occasion);
    return properties;
}

Ref<PlaneProperty> PropertyCfg::ConfigPlaneProperty(const PlaneAttrCalc& plane) {
    auto property = Make<PlaneProperty>();
    SetPlayerSpeed(*property, plane.GetAttr(Speed));
    property->RotateSpeed = plane.GetAttr(Agility);
    property->Acceleration = plane.GetAttr(Acc);
    property->OriginalHP = plane.GetAttr(Armor);
    property->MaxEnergy = plane.GetAttr(Energy);
    property->EnergyAddPerSec = plane.GetAttr(EnergyRec);
    property->ArmorRecoverPerSec = plane.GetAttr(ArmorRec);
    property->MissileDmgReduce = plane.GetAttr(MDmgRdc);
    property->CannonDmgReduce = plane.GetAttr(CDmgRdc);
    property->DodgeMotionSpd = plane.GetAttr(DodgeMotionSpd);
    property->InterferMTraceAbility = plane.GetAttr(eMTraceAbilityRdc);
    property->InterferMLockRng = plane.GetAttr(eMLockRngRdc);
    property->InterferMLockSpd = plane.GetAttr(eMLockSpdRdc);
    property->LowEnergy_EnergyRec = plane.GetAttr(LowEnergy_EnergyRec);
    property->HighEnergy_DmgRdc = plane.GetAttr(HighEnergy_DmgRdc);
    property->Aero_DmgRdc = plane.GetAttr(Aero_DmgRdc);
    property->LowArmor_DmgRdc = plane.GetAttr(LowArmor_DmgRdc);
    property->HightEnergy_Atk = plane.GetAttr(HightEnergy_Atk);
    property->HighArmor_EnergyRec = plane.GetAttr(HighArmor_EnergyRec);
    return property;
}

Ref<MissileProperty> PropertyCfg::ConfigMissilePropertyToAir(PlaneAttrCalc plane, const Text& missileCode,
                                                             const Occasion& occasion) {
    constexpr float LiveTime = 7;
    // Has to come before the attributes are read, because they are to be those of the plane with
    // this missile, whatever weapon was set before.
    plane.SetWeapon(missileCode);
    auto property = Make<MissileProperty>();
    property->SetWeaponId(WeaponProperty::CodeToId(missileCode));
    property->Damage = plane.GetAttr(MDmg);
    property->TraceAbility = plane.GetAttr(MTraceAbility);
    // The only value here that depends on the kind of battle. Pilots' missiles in MissileOf don't
    // get this scale.
    property->SetLockDistance(
        ModifyMissileLockDisByGameMode(plane.GetAttr(MLockRng), occasion.isAgainstOthers));
    property->LockTime = 1 / plane.GetAttr(MLockSpd);
    property->ReloadTime = 1 / plane.GetAttr(MReloadSpd);
    property->X2DamageProbability = plane.GetAttr(CritProb);
    property->Speed = plane.GetAttr(MSpd);
    property->SpeedUp = plane.GetAttr(MAcc);
    property->ColliderSize = plane.GetAttr(MPrecision);
    property->MaxRotateAngle = plane.GetAttr(MTraceAngMax);
    property->LiveTime = LiveTime;
    // The function must be set: calling an empty std::function throws.
    property->Count = occasion.ammunition(missileCode);
    // Without a weapon entry these four fields keep the values that the property was made with.
    // The probability is read from the weapon itself, but the damage goes through the calculator.
    if (const WeaponProperty* weapon = plane.WeaponProp()) {
        property->ElecDamageProb = weapon->GetExtraAttrValue(WeaponPropertyType::MElecDmg).Prob;
        property->ElecDamage = plane.GetAttr(MElecDmg);
        property->ParamY = weapon->GetAttrValue(WeaponPropertyType::MParamY);
        property->TraceAbilityAdd = weapon->GetAttrValue(WeaponPropertyType::MTraceAbilityAdd);
    }
    return property;
}

Ref<CannonProperty> PropertyCfg::ConfigCannonProperty(PlaneAttrCalc plane, const Text& cannonCode,
                                                      const Occasion& occasion) {
    // As with missiles, the cannon is set in the copy before any attribute is read.
    plane.SetWeapon(cannonCode);
    auto property = Make<CannonProperty>();
    property->SetWeaponId(WeaponProperty::CodeToId(cannonCode));
    property->Damage = plane.GetAttr(CDmg);
    property->ColliderSize = plane.GetAttr(CPrecision);
    property->HotTime = plane.GetAttr(CHotThreshold);
    // A cooling speed becomes a duration: 0.25 gives 4.
    property->ColdTime = 1 / plane.GetAttr(CColdSpd);
    property->SetDistance(plane.GetAttr(CFireRng));
    property->Speed = plane.GetAttr(CSpd);
    property->SparkInterval = 1 / plane.GetAttr(CFreq);
    property->Count = occasion.ammunition(cannonCode);
    if (const WeaponProperty* weapon = plane.WeaponProp()) {
        property->PierceDamageProb = weapon->GetExtraAttrValue(WeaponPropertyType::CPierceDmg).Prob;
        property->PierceDamage = plane.GetAttr(CPierceDmg);
    }
    return property;
}

float PropertyCfg::ModifyMissileLockDisByGameMode(float distance, bool isAgainstOthers) {
    // With the default scale of 1.2, a distance of 1000 becomes 1200 against others and stays 1000
    // otherwise.
    return isAgainstOthers ? Rules().PvpMissileLockDisScale * distance : distance;
}

PropertyCfg::Properties PropertyCfg::ConfigAIPlane(int grade, const Text& planeCode) {
    const PilotValues values{AIPlaneAttrMgr::Inst()->GetAttr(grade), planeCode};
    // The order follows the members of Properties. The last two are the free weapons, which pilots
    // don't get, so both references are empty.
    return {PlaneOf(values), MissileOf(values), CannonOf(values), {}, {}};
}

void PropertyCfg::ConfigSpyPlane(int grade, PlaneProperty& plane) {
    const AIPlaneAttr& row = AIPlaneAttrMgr::Inst()->GetAttr(grade);
    // Only agility, armour and the speeds are overwritten. They come straight from the row,
    // without the scale for a plane's nature that ConfigAIPlane may apply.
    plane.RotateSpeed = row.GetAttrValueOrDefault(Agility);
    plane.OriginalHP = row.GetAttrValueOrDefault(Armor);
    // Uses the player's limits, so with the default rules a speed of 120 has a minimum of 90, not
    // the 72 of PlaneOf.
    SetPlayerSpeed(plane, row.GetAttrValueOrDefault(Speed));
}
