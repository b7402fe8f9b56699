/*
 * Fills a unit's table with the property objects that its creation and battle use. AddProperties
 * picks a helper by the kind of unit: planes and drones get their values from PropertyCfg, the
 * others from the row of their grade in EtcUnitAttrMgr. The helpers make new objects for such a
 * row, so two units of one grade do not share hit points or ammunition. This has to run before
 * UnitObjectCreator reads the weapons' names from the table.
 */
#include "game/battle/units/UnitSetUp.h"

#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/PropertyCfg.h"

using namespace engine;

namespace {

// Runs before the helper is called, so a missing grade throws while the table is still unchanged.
template <class Attr>
const Attr& Need(const Attr* row, int grade) {
    if (!row) throw Error("EtcUnitAttrData lacks the grade " + std::to_string(grade));
    return *row;
}

// Sets both weapons, which the creation of planes and drones reads without a check. The unit's
// code must be known by now, as it is looked up along with the grade.
void AddAIPlane(RoomTable& parameters, const UnitPos& unit) {
    const PropertyCfg::Properties properties = PropertyCfg::ConfigAIPlane(unit.grade, unit.unitCode);
    parameters[CloudMsgKey::unitProperty] = properties.plane;
    parameters[CloudMsgKey::cannonProperty] = properties.cannon;
    parameters[CloudMsgKey::missileProperty] = properties.missile;
}

void AddBalloonBomb(RoomTable& parameters, const BalloonBombAttr& row) {
    auto property = Make<BalloonBombProperty>();
    property->OriginalHP = static_cast<float>(row.armor);
    property->Damage = static_cast<float>(row.damage);
    parameters[CloudMsgKey::unitProperty] = property;
}

void AddAAGun(RoomTable& parameters, const AAGunAttr& row) {
    auto property = Make<AAGunProperty>();
    property->OriginalHP = static_cast<float>(row.hp);
    property->MinInterval = row.minInterval;
    property->MaxInterval = row.maxInterval;
    parameters[CloudMsgKey::unitProperty] = property;

    auto cannon = Make<CannonProperty>();
    // Also sets WeaponName, here to "C1".
    cannon->SetWeaponId(1);
    cannon->Damage = row.damage;
    // The setter keeps DistanceSqr in step; at a range of 30 it is 900.
    cannon->SetDistance(row.fireRange);
    cannon->Speed = row.speed;
    cannon->ColliderSize = row.precision;
    // The row gives a rate and the property wants the pause between bullets: 2.5 a second become
    // 0.4 seconds.
    cannon->SparkInterval = 1 / row.frequency;
    cannon->HotTime = row.hotThreshold;
    parameters[CloudMsgKey::cannonProperty] = cannon;
}

void AddAAMissile(RoomTable& parameters, const AAMissileAttr& row) {
    auto property = Make<AAMissileProperty>();
    property->OriginalHP = static_cast<float>(row.hp);
    property->ReloadSpd = row.reloadSpd;
    parameters[CloudMsgKey::unitProperty] = property;

    auto missile = Make<MissileProperty>();
    missile->SetWeaponId(1);
    missile->Damage = row.damage;
    missile->TraceAbility = row.traceAbility;
    // The row has no part in this: missiles of each grade live equally long.
    missile->LiveTime = 8;
    missile->ColliderSize = row.precision;
    missile->Speed = row.speed;
    missile->SpeedUp = row.acc;
    // A speed turned into a duration, as with the cannon: a lock speed of 0.5 gives 2 seconds.
    missile->LockTime = 1 / row.lockSpeed;
    missile->SetLockDistance(row.lockRange);
    missile->MaxRotateAngle = row.traceAngMax;
    parameters[CloudMsgKey::missileProperty] = missile;
}

void AddRadarUnit(RoomTable& parameters, const RadarUnitAttr& row) {
    auto property = Make<UnitProperty>();
    property->OriginalHP = static_cast<float>(row.hp);
    property->InterferMLockRng = row.iMissileLockRange;
    property->InterferMLockSpd = row.iMissileLockSpeed;
    property->InterferMTraceAbility = row.iMissileTraceAbility;
    parameters[CloudMsgKey::unitProperty] = property;
}

}  // namespace

void AddProperties(RoomTable& parameters, const UnitPos& unit) {
    const EtcUnitAttrMgr* table = EtcUnitAttrMgr::Inst();
    const int grade = unit.grade;
    // There is no default branch, so a kind that is not listed adds nothing, just like None.
    switch (unit.specificType) {
        case SpecificType::Planes:
        case SpecificType::RobotPlanes:
        case SpecificType::BossPlanes:
        case SpecificType::Pilotless:
            return AddAIPlane(parameters, unit);
        case SpecificType::BalloonBomb:
            return AddBalloonBomb(parameters, Need(table->GetBalloonBombAttr(grade), grade));
        case SpecificType::AAGun:
            return AddAAGun(parameters, Need(table->GetAAGunAttr(grade), grade));
        case SpecificType::AAMissile:
            return AddAAMissile(parameters, Need(table->GetAAMissileAttr(grade), grade));
        case SpecificType::RadarUnit:
            return AddRadarUnit(parameters, Need(table->GetRadarUnitAttr(grade), grade));
        case SpecificType::None:
            return;
    }
}
