/*
 * Checks the tables behind the units in two ways. The first test opens the game with its own
 * tables, walks through the grades and collects mistakes in lists, so that one run can report
 * several bad rows by name. The second loads a tiny table of birth points written in place, whose
 * distances are easy to reckon, and asks the manager for points at the edges of its rules.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "game/Startup.h"
#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/pilots/AIActionParaMgr.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "tests/game/TableCheck.h"

using namespace engine;
using testing::IsEmpty;

namespace {

/// The grades that the missions use.
std::vector<int> Grades() {
    // The ranges are joined in rising order, which the comparison of armor between neighbouring
    // grades relies on.
    std::vector<int> grades;
    for (const auto& [first, last] :
         {std::pair(1, 40), {101, 130}, {201, 210}, {301, 312}, {401, 404}, {501, 530}})
        for (int grade = first; grade <= last; ++grade) grades.push_back(grade);
    return grades;
}

// Notes mistakes under the given row and goes on, so one plane can be listed for several reasons.
// Zero and negative values both fail the first check.
void CheckPlane(TableCheck& table, const Text& row, const AIPlaneAttr& plane) {
    using enum PlaneAttrType;
    for (const PlaneAttrType type :
         {Armor, Agility, Speed, CDmg, CFreq, CHotThreshold, CFireRng, CPrecision, CSpd, MDmg, MReloadSpd,
          MLockSpd, MLockRng, MPrecision, MSpd, MAcc, MTraceAbility})
        table.Require(plane.GetAttrValueOrDefault(type) > 0, row, ToText(type) + " is 0");
    const float speed = plane.GetAttrValueOrDefault(Speed);
    table.Require(speed >= 100 && speed <= 250, row, "too slow or too fast");
    for (const Text& code : plane.PlaneCodeList) {
        const PlaneCodeMgr* planes = PlaneCodeMgr::Inst();
        // Two lookups lead from a code to a model: the code gives the name of a boss plane, and
        // that name gives the template to load.
        const Text model = planes->GetPlaneTemplateName(planes->GetBossPlaneName(code));
        table.Require(Loader::OtherPlaneTemplateLoader(model), row, "no model for " + code);
    }
    table.Require(WeaponPropertyMgr::Inst()->GetWeaponProperty(WeaponType::Cannon, plane.CannonID) &&
                      WeaponPropertyMgr::Inst()->GetWeaponProperty(WeaponType::Missile, plane.MissileID),
                  row, "has a weapon that there is not");
}

Mistakes MistakesInPilots() {
    TableCheck table{"AIPlaneAttrData, AIActionData"};
    float armor = 0;
    for (const int grade : Grades()) {
        const Text row = ToText(grade);
        const AIPlaneAttr& plane = AIPlaneAttrMgr::Inst()->GetAttr(grade);
        const AIActionPara& action = AIActionParaMgr::Inst()->GetAIActionPara(grade);
        // Both lookups return references, so absence can't show as null. A row whose own number
        // differs from the grade asked for counts as missing.
        table.Require(plane.AiID == grade && action.aiID == grade, row, "is missing");
        table.Require(AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade) > 0, row, "brings no gold");
        table.Require(!action.searchInterval.empty(), row, "has no pause");
        CheckPlane(table, row, plane);
        // Stores this grade's armor and returns that of the grade before. This happens for exempt
        // grades too, so 302 is compared with 301.
        const float before = std::exchange(armor, plane.GetAttrValueOrDefault(PlaneAttrType::Armor));
        // The first grade of a range, such as 101 or 501, has no neighbour to be measured against.
        const bool isFirst = grade % 100 == 1,
                   isGhost = grade / 100 == 4;  // grades for the boss who comes with every fifth wave
        // Armor must rise, but by less than 30 percent: after 100, a value of 129 passes, while
        // 100 and 130 fail.
        table.Require(isFirst || isGhost || (armor > before && armor < 1.3f * before), row, "is a cliff");
    }
    return table.mistakes;
}

Mistakes MistakesInGroundUnits() {
    TableCheck table{"EtcUnitAttrData"};
    const EtcUnitAttrMgr* units = EtcUnitAttrMgr::Inst();
    for (int grade = 1; grade <= 10; ++grade) {
        const Text row = ToText(grade);
        const auto* gun = units->GetAAGunAttr(grade);
        const auto* missile = units->GetAAMissileAttr(grade);
        const auto* balloon = units->GetBalloonBombAttr(grade);
        const auto* radar = units->GetRadarUnitAttr(grade);
        table.Require(gun && missile && balloon && radar, row, "is missing");
        // Noting a mistake doesn't stop the function, so the loop must end here before a null
        // pointer is followed. A mistake kept from the grade before ends it too.
        if (!table.mistakes.empty()) break;
        table.Require(gun->hp > 0 && missile->hp > 0 && balloon->armor > 0 && radar->hp > 0, row,
                      "is born dead");
        table.Require(gun->frequency > 0 && gun->speed > 0 && gun->fireRange > 0, row,
                      "its gun doesn't fire");
        table.Require(missile->lockSpeed > 0 && missile->speed > 0 && !missile->reloadSpd.empty(), row,
                      "its launcher doesn't fire");
        for (const SpecificType kind : {SpecificType::BalloonBomb, SpecificType::AAGun,
                                        SpecificType::AAMissile, SpecificType::RadarUnit})
            table.Require(units->GetKillEtcUnitRewardGold(kind, grade) > 0, row,
                          ToText(kind) + " brings no gold");
    }
    return table.mistakes;
}

}  // namespace

TEST(UnitTablesTest, HaveNoMistakes) {
    Engine engine;
    Startup::Open("Pages");
    EXPECT_THAT(MistakesInPilots(), IsEmpty());
    EXPECT_THAT(MistakesInGroundUnits(), IsEmpty());
}

TEST(UnitTablesTest, UnitsEnterFromPointsThatAreFarEnoughAway) {
    Engine engine;
    AddTemplateReaders();
    // The points lie 0, 1000 and 2000 away from the first, so a minimum of 1000 tests the exact
    // limit and one of 500 leaves two candidates.
    Bundle::Load("encrypted/scriptableconfig",
                 BundleFormat::Write({{"BirthPointData", "asset", R"(BirthPointData
    Points = [(0, 900, 0), (1000, 900, 0), (2000, 900, 0)]
    Player = {pvp_HG = {point = (5, 700, 5), minR = 100, maxR = 101, angle = (0, 90, 0)}}
    AI = {com = {minDis = 1000}, sweep = {minDis = 500, useSec = true}})"}}));
    const BirthPointMgr* places = BirthPointMgr::Inst();
    const Vector3 first(0, 900, 0), second(1000, 900, 0), third(2000, 900, 0);
    EXPECT_EQ(places->GetAIPoint(first, GameMode::Map_Defence, 0), third)
        << "the second is not farther than 1000";
    EXPECT_EQ(places->GetAIPoint(first, GameMode::Map_Sweep, 2), second);
    EXPECT_EQ(places->GetAIPoint(first, GameMode::Map_Sweep, 3), third) << "every third one";
    EXPECT_EQ(places->GetNearbyPosition(first, 1500, 1), third) << "there is only one";
    EXPECT_EQ(places->GetClosetPostion(first, 9000), first) << "there is none";
    // A number outside the table gives the first point.
    EXPECT_EQ(places->GetCfgBirthPoint(-5), first);
    // More places are asked for than the table has points, and the full number still comes back.
    EXPECT_EQ(places->GetRandomBirthPoints(5).size(), 5u);

    const Vector3 player = places->GetPlayerPoint(GameMode::PHOTON_VER_2V2, TerrainName::HG);
    // With radii of 100 and 101 the distance comes out as 100, so the upper radius itself is not
    // reached. The offset is level and leaves the height at 700.
    EXPECT_NEAR(Vector3::Distance(player, {5, 700, 5}), 100, 0.01f);
    EXPECT_EQ(player.y, 700);
    EXPECT_EQ(places->GetPlayerPoint(GameMode::Map_Defence, TerrainName::HG), first) << "that table has none";
}
