/*
 * Checks the catalogue of planes and the player's records of planes, levels and blueprints against
 * small tables that are loaded as a bundle. The managers are single instances that work together:
 * owned planes, player level, medals, killed bosses and the server's clock decide what the
 * catalogue offers, and blueprints decide which levels can be reached. Tests load records as JSON
 * text, often with wrong entries, and then ask the managers.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneCameraPosMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Gaps are left on purpose for the tests: B has no upgrade data, B05 is not open, and C has three
// upgrade prices for its four levels. A price at index 0 belongs to the step from level 1 to 2.
const std::vector<BundleFormat::Entry> someTables = {
    {"PlaneEtcData", "asset", R"(PlaneEtcData
    EtcInfos = [
        {ID = C01, UnlockArg = 1, Cost = (gold, 0)},
        {ID = C02, UnlockArg = 20, Cost = (gold, 900), AdvCost = (diamond, 90)},
        {ID = C03, UnlockArg = 10, Cost = (gold, 500), AdvCost = (diamond, 50), EquipPriceScale = 0.5},
        {ID = C04, UnlockType = boss, UnlockArg = 3, Cost = (gold, 600)},
        {ID = B01, Category = B, UnlockType = medalB, UnlockArg = 300, Cost = (gold, 700)},
        {ID = B02, Category = B, AvailableLimt = push, PushOrd = 2, UnlockArg = 10, Cost = (diamond, 10)},
        {ID = B03, Category = B, AvailableLimt = time, PushOrd = 1, UnlockType = date, UnlockDateTime = 5000,
         Cost = (diamond, 20)},
        {ID = B04, Category = B, AvailableLimt = gift, UnlockType = achi},
        {ID = B05, Category = B, IsOpen = false, UnlockArg = 1, Cost = (gold, 1)},
        {ID = S201, Category = S2, Nature = Attack, AvailableLimt = push, UnlockArg = 50, Cost = (diamond, 30)}
    ])"},
    {"PlaneUpgradeData", "asset", R"(PlaneUpgradeData
    MaxLevelData = {C = 4, S2 = 2}
    BlueprintData = {C = [5, 10, 0]}
    GoldData = {C = [999, 1000, 1001]}
    ExpData = {C = [7, 8, 9]}
    MaxBlueprintData = {C = [20, 30, 40, 50]}
    AttrData = {C = {Armor = [0, 10, 20, 30]}})"},
    {"PlaneAttrData", "asset", R"(PlaneAttrData
    BasicAttrData = {Armor = 200}
    SpecAttrData = {C01 = {Speed = 5}, C02 = {Speed = 7}})"},
    {"PlaneCameraPosData", "asset", "PlaneCameraPosData\n    Data = {C01 = (0, 3, -20)}\n"},
    {"expData", "json", R"({"1": "0", "10": "100", "20": "200", "50": "500"})"},
    {"expSource", "json", "{}"},
    {"rankEtcData", "json", R"({
        "1": {"minMedal": 0, "winRwd": 1, "1v1Rwd": 1, "2v2Rwd": 1, "4v4Rwd": 1, "fg": 1, "fc": 1,
              "bpReq": {}, "bpDon": {"dl": 1}},
        "2": {"minMedal": 300, "winRwd": 1, "1v1Rwd": 1, "2v2Rwd": 1, "4v4Rwd": 1, "fg": 1, "fc": 1,
              "bpReq": {"C": 5}, "bpDon": {"dl": 1}}})"}};

// Notes each plane it is told about, with a space after it, so that the text shows both the order
// and the number of the messages.
struct Mechanic : Shared {
    void OnUpgraded(const Text& plane) { work += plane + " "; }
    Text work = "";
};

struct PlanesTest : testing::Test {
    Engine engine;
    // The clock is made before the tables and managers, and the constructor sets it, so that date
    // limits have a known time to compare with.
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const Ref<Bundle> tables = LoadTables();
    // The references are bound after the tables have been loaded, since members are built in the
    // order of their declaration.
    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    PlaneRecordMgr& planes = *PlaneRecordMgr::Inst();
    BlueprintRecordMgr& blueprints = *BlueprintRecordMgr::Inst();
    PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    // It stands before the listener, which is built with it. Messages from before the listener
    // exists are not noted.
    std::vector<std::string> logged;
    const LogNotes listener{logged, LogNotes::Everything};

    PlanesTest() {
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetLevel(9);
        SetTime(5000);
    }

    static Ref<Bundle> LoadTables() {
        AddTemplateReaders();
        return Bundle::Load("encrypted/configfile", BundleFormat::Write(someTables));
    }
    // The clock takes milliseconds, while UnlockDateTime in the tables is in seconds: 5000 becomes
    // 5000000.
    void SetTime(double seconds) { clock->ResetServerTime(seconds * 1000); }
    std::vector<Text> OnOffer(PlaneCategory category) const {
        return catalogue.GetCurrentUnlockedPushPlane()[category];
    }
};

}  // namespace

TEST_F(PlanesTest, PlanesComeWithLevelsVictoriesAndMedals) {
    planes.LoadOwnerPlanesRecord(R"(["C01"])");
    EXPECT_THAT(catalogue.GetCurrentUnlockedAndDontOwnedPlane(), IsEmpty());
    // The order follows UnlockArg and not the code: C03 opens at 10 and C02 at 20, so C03 comes
    // before C02.
    EXPECT_EQ(catalogue.FindPreSameUnlockTypePlane("C02"), "C03");

    // The player can buy the next plane before he has its level, but not the one after that.
    const auto check = [this](const char* plane, int flag, const Cost& cost) {
        const auto info = catalogue.GetPurchaseInfo(plane);
        EXPECT_EQ(info.flag, flag) << plane;
        EXPECT_EQ(info.cost, cost) << plane;
    };
    // At level 9 the player is one short of C03, so flag 2 offers it for its AdvCost. C02 comes
    // after C03 and gets flag 0 with an empty cost.
    check("C03", 2, {CostType::diamond, 50});
    check("C02", 0, {});
    check("C04", 0, {});
    check("B01", 0, {});
    // Flag 1 comes with the ordinary cost. B02 has it at level 9 although its UnlockArg is 10.
    check("B02", 1, {CostType::diamond, 10});
    check("B04", 0, {});
    check("none", 0, {});

    // Each of the three changes opens one plane: the level C03, the boss with number 3 C04, and
    // the 300 medals B01.
    UserProfile::Inst()->SetLevel(10);
    MapBuildingRecordMgr::Inst()->LoadRecord(R"({"killedBoss": [3]})");
    MedalRecordMgr::Inst()->LoadRecord(R"({"cur": {"T": 300, "startAt": "2019-05-16"}})");
    check("C03", 1, {CostType::gold, 500});
    check("C04", 1, {CostType::gold, 600});
    check("B01", 1, {CostType::gold, 700});
    // C03, C04 and B01 are listed although only C01 has been loaded as owned; C03 is added on the
    // next line.
    EXPECT_THAT(catalogue.GetCurrentUnlockedAndOwnedPlane(), ElementsAre("C01", "C03", "C04", "B01"));
    planes.AddPlaneAfterPurchaseSuccess("C03");
    // With C03 owned, C02 is the next one, and at level 10 of 20 it is offered for diamonds.
    check("C02", 2, {CostType::diamond, 90});
}

TEST_F(PlanesTest, TheStoreOffersWhatThePlayerMayHave) {
    UserProfile::Inst()->SetLevel(50);
    // B03 opens at 5000 and the clock stands at exactly 5000, which is not yet enough.
    EXPECT_THAT(OnOffer(PlaneCategory::B), ElementsAre("B02")) << "the other one comes a second later";
    SetTime(5001);
    // The call above has logged too, so the notes are cleared to see those of one call.
    logged.clear();
    // PushOrd sorts the offer: B03 with 1 comes before B02 with 2.
    EXPECT_THAT(OnOffer(PlaneCategory::B), ElementsAre("B03", "B02"));
    // S201 has reached its level, but its category has no place in the offer and is only logged.
    EXPECT_THAT(logged, ElementsAre("unkowned PlaneCategory:S2"));
    planes.LoadOwnerPlanesRecord(R"(["B03"])");
    EXPECT_THAT(OnOffer(PlaneCategory::B), ElementsAre("B02"));
    // No plane of category C has an AvailableLimt, so none is offered here.
    EXPECT_THAT(OnOffer(PlaneCategory::C), IsEmpty());
}

TEST_F(PlanesTest, APlayerFliesHisOwnPlanes) {
    EXPECT_EQ(planes.CurrentPlane(), "C01");
    // Only B01, C02 and S201 remain: the second B01, the empty code, the closed B05 and the
    // unknown plane are dropped. The next record is not a list and leaves the planes as they are.
    planes.LoadOwnerPlanesRecord(R"(["B01", "C02", "B01", "", "B05", "none", "S201"])");
    planes.LoadOwnerPlanesRecord("{}");
    EXPECT_THAT(planes.GetOwnedPlanes(), ElementsAre("B01", "C02", "S201"));
    EXPECT_EQ(planes.GetOwnedPlaneIdx("C01"), -1);

    planes.SetCurrentPlane("C02");
    planes.SetCurrentPlane("S201");
    // C01 is not owned, so this call changes nothing and S201 stays current.
    planes.SetCurrentPlane("C01");
    EXPECT_EQ(planes.CurrentPlane(), "S201");
    // The last plane chosen in each category is remembered apart from the current one. S201
    // belongs to S2, so S has none.
    EXPECT_EQ(planes.GetCurrentCategoryPlane(PlaneCategory::C), "C02");
    EXPECT_EQ(planes.GetCurrentCategoryPlane(PlaneCategory::S), "");

    // C02 is no longer owned, so it is forgotten as the choice of its category, and the current
    // plane goes back to C01.
    planes.LoadOwnerPlanesRecord(R"(["C01"])");
    EXPECT_EQ(planes.CurrentPlane(), "C01");
    EXPECT_EQ(planes.GetCurrentCategoryPlane(PlaneCategory::C), "");
}

TEST_F(PlanesTest, BlueprintsMakeLevels) {
    planes.LoadOwnerPlanesRecord(R"(["C01", "C02", "C03"])");
    blueprints.LoadRecord(R"({"C01": 15, "C02": "4", "C03": 9})");
    levels.LoadPlaneLevel(R"({"C02": -3, "C03": 9})");
    // C01 can pay 5 + 10 = 15 and reach level 3, but the price of 0 after that does not carry it
    // to 4; its progress of 15/5 is held at 1. C02 has its count as text and gets 4/5. Levels -3
    // and 9 are brought into the range 1 to 4, and at the highest level the progress is 0.
    const std::tuple<const char*, int, int, float> cases[] = {
        {"C01", 1, 3, 1}, {"C02", 1, 1, 0.8f}, {"C03", 4, 4, 0}, {"B01", 1, 1, 0}};
    for (const auto& [plane, level, reachable, progress] : cases) {
        EXPECT_EQ(levels.GetPlaneLevel(plane), level) << plane;
        EXPECT_EQ(levels.GetPlaneUpgradeToLevelWithOwnedBp(plane), reachable) << plane;
        EXPECT_NEAR(levels.GetUpgradeBlueprintProgress(plane), progress, 0.001f) << plane;
    }
    EXPECT_EQ(levels.GetCanUpgradePlaneNum(), 1);

    SentRequests requests;
    const auto mechanic = Make<Mechanic>();
    // The listener is there before both upgrades, so the single "C01 " also shows that the refused
    // one sent no message.
    Messenger::AddListener(MessengerName::MSG_PlaneLevelUpgraded, mechanic.Get(), &Mechanic::OnUpgraded);
    levels.UpgradePlane("C03");
    EXPECT_THAT(requests.Take(), IsEmpty()) << "it has its highest level";
    levels.UpgradePlane("C01");
    EXPECT_THAT(requests.Take(), ElementsAre("* UpgradePlaneLevel C01"));
    EXPECT_EQ(mechanic->work, "C01 ");
    EXPECT_EQ(levels.GetPlaneLevel("C01"), 2);
    // The first entry of ExpData, for the step from level 1.
    EXPECT_EQ(UserProfile::Inst()->Exp(), 7);
}

TEST_F(PlanesTest, BlueprintsAreCountedAndAskedFor) {
    int reason = 0;
    // Gives -1 when a request is allowed, otherwise the reason that the call wrote.
    const auto reasonFor = [&](const char* plane) {
        return blueprints.CanRequestOnPlane(plane, reason) ? -1 : reason;
    };
    planes.LoadOwnerPlanesRecord(R"(["C01", "C02"])");
    blueprints.LoadRecord(R"({"C01": 19, "C02": 20, "C03": 1.5, "C04": 5})");
    EXPECT_EQ(blueprints.GetOwnBlueprint("C02"), 20);
    // C04 stands after the fraction of C03 in the record and reads as 0.
    EXPECT_EQ(blueprints.GetOwnBlueprint("C04"), 0);
    // Without medals the rank has an empty bpReq, which gives 3. With 300 medals the next rank
    // allows C, and C01 can ask with 19 blueprints, one below the limit of 20 for level 1. C02 has
    // reached that limit and gets 4, and C03 is not owned and gets 5.
    EXPECT_EQ(reasonFor("C01"), 3);
    MedalRecordMgr::Inst()->LoadRecord(R"({"cur": {"T": 300, "startAt": "2019-05-16"}})");
    EXPECT_EQ(reasonFor("C01"), -1);
    EXPECT_EQ(reasonFor("C02"), 4);
    EXPECT_EQ(reasonFor("C03"), 5);
    // The variable still holds 5 from C03, so this 0 must have been written by the call itself.
    EXPECT_EQ(reasonFor("none"), 0);

    // Taking more than there is fails and takes nothing: the 19 are still there for the next line.
    EXPECT_FALSE(blueprints.SubBlueprint("C01", 20));
    EXPECT_TRUE(blueprints.SubBlueprint("C01", 19));
    EXPECT_EQ(blueprints.GetOwnBlueprint("C01"), 0);
}

TEST_F(PlanesTest, WhatTheTablesLackIsAnswered) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    EXPECT_EQ(upgrades.GetUpragdeGold("C03", 1), 500) << "999 at half the price, rounded up";
    // The table ends with the step from level 3, so the highest level gets a price that is meant
    // to be out of reach.
    EXPECT_EQ(upgrades.GetUpragdeGold("C03", 4), 999999);
    EXPECT_EQ(upgrades.GetUpragdeGold("none", 1), 999999);
    EXPECT_EQ(upgrades.GetUpgradeBlueprint("B01", 1), 999999);
    // The entry for level 3 is already the total; 10 and 20 are not added together.
    EXPECT_EQ(upgrades.GetTotalAddAttr(PlaneCategory::C, PlaneAttrType::Armor, 3), 20);
    EXPECT_THAT(upgrades.GetAddAttrDic(PlaneCategory::B, 3), IsEmpty());

    const PlaneAttrMgr& attrs = *PlaneAttrMgr::Inst();
    EXPECT_EQ(attrs.GetBasicAttr(PlaneAttrType::Agility), 0);
    // The addresses are compared: an unknown plane gets the very entry of C01, not a copy.
    EXPECT_EQ(&attrs.GetSpecAttr("C99"), &attrs.GetSpecAttr("C01"));
    EXPECT_EQ(PlaneCameraPosMgr::Inst()->GetPlaneCameraPos("C01"), Vector3(0, 3, -20));
    EXPECT_EQ(PlaneCameraPosMgr::Inst()->GetPlaneCameraPos("C99"), Vector3(0, 2.5f, -16.5f));
    EXPECT_EQ(catalogue.GetPlaneNature("C99"), PlaneNature::Blance);
    // Each of the three fallbacks for C99 leaves a message. Others may be noted as well, so only
    // these are asked for.
    EXPECT_THAT(logged, testing::IsSupersetOf({HasSubstr("C99 属性配置错误"), HasSubstr("C99 飞机相机位置"),
                                               HasSubstr("C99 not config!")}));
}
