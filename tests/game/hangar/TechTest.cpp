/*
 * Checks the rules of the technology tree on a small one: when a position opens, what a level
 * costs and brings, and how records are read. TechRecordMgr holds the levels of each plane and
 * asks TechCfgData for limits, paths and prices, which depend on the plane's nature and its price
 * scale. Numbers appear both as text and as plain numbers in the tables and records, and both must
 * be read.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "game/config/CfgDataCollection.h"
#include "game/hangar/TechCfgData.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/hangar/TechPropertyWrapper.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A tree in which the positions 1 and 2 open 3. There is no 4, and nothing follows 5.
struct TechTest : testing::Test {
    // The engine and the tables come first, because the manager and the tree below are fetched
    // while the fixture is being built.
    Engine engine;
    const Ref<Bundle> tables = LoadTables();
    TechRecordMgr& techs = *TechRecordMgr::Inst();
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    SentRequests requests;

    static Ref<Bundle> LoadTables() {
        AddTemplateReaders();
        return Bundle::Load(
            "encrypted/configfile",
            BundleFormat::Write(
                {{"PlaneEtcData", "asset", R"(PlaneEtcData
    EtcInfos = [{ID = C01, Nature = Attack, TechPriceScale = 1.5}, {ID = C02, Nature = Agility}])"},
                 {"TechPropertyData", "asset", R"(TechPropertyData
    PropertyData = {Attack = [(Armor, [0.02, 0.05]), (Speed, [0.1]), (Armor, [0.03])]}
    EtcData = {Armor = Sign})"},
                 {"expData", "json", R"({"1": "0", "2": "500"})"},
                 {"expSource", "json", "{}"},
                 {"techMaxLev", "json", R"({"1": 2, "2": "1", "3": 1})"},
                 {"techPath", "json", R"({"1": "1", "2": 1, "3": "1,2", "5": "3"})"},
                 {"techExp", "json", R"({"Attack": {"1_1": 7, "1_2": "9"}})"},
                 {"techPrice", "json",
                  R"({"Attack": {"1_1": "gold:101,T1:3", "1_2": "gold:20", "2_1": "T1:9"}})"}}));
    }
};

}  // namespace

TEST_F(TechTest, APositionOpensTheNextOneWhenItIsComplete) {
    techs.LoadTechnologyRecord(R"({"C01": {"1": "1"}, "C02": {"3": 1}, "B01": 5})");
    EXPECT_TRUE(techs.IsTechPosOpen("C01", 1));
    // Position 1 has level 1 of 2, and a position that is only begun opens nothing.
    EXPECT_FALSE(techs.IsTechPosOpen("C01", 2));
    EXPECT_FALSE(techs.IsTechPosOpen("C01", 3));
    EXPECT_TRUE(techs.IsTechPosOpen("C02", 3)) << "it has been begun";
    EXPECT_TRUE(techs.IsTechPosOpen("C01", 4)) << "nothing leads to it";

    // Only the first of the three calls has a level left to add, so there is one request and only
    // the 9 points for level 2.
    for (int i = 0; i < 3; ++i) techs.UpgradeTechnology("C01", 1);
    EXPECT_EQ(techs.GetTechLevel("C01", 1), 2);
    // One complete position before it is enough: 1 is full while 2 is still at 0.
    EXPECT_TRUE(techs.IsTechPosOpen("C01", 3));
    EXPECT_EQ(UserProfile::Inst()->Exp(), 9);
    EXPECT_THAT(requests.Take(), ElementsAre("* UpgradeTech C01 1"));

    // 2 of the 2 + 1 + 1 levels in the tree.
    EXPECT_FLOAT_EQ(techs.CaclTechProgress("C01"), 0.5f);
    EXPECT_EQ(techs.CaclTechProgress("none"), 0);
    for (const int position : {2, 3}) techs.UpgradeTechnology("C01", position);
    EXPECT_TRUE(techs.IsFullTech("C01"));
    EXPECT_FALSE(techs.IsFullTech("C02"));
}

TEST_F(TechTest, PricesFollowThePlane) {
    // The scale of 1.5 applies to each currency and the result is rounded up: 151.5 becomes 152,
    // and 4.5 becomes 5.
    EXPECT_THAT(tree.GetTechPrice("C01", 1, 1),
                ElementsAre(Cost{CostType::gold, 152}, Cost{CostType::T1, 5}));
    EXPECT_THAT(tree.GetTechPrice("C01", 3, 1), ElementsAre(Cost{CostType::gold, 999999})) << "never free";
    // C02 has the nature Agility, for which the table has no points.
    EXPECT_EQ(tree.GetTechExp("C02", 1, 1), 0);

    EXPECT_FALSE(techs.HasTechToUpgradeDirect("C01"));
    techs.LoadTechnologyRecord(R"({"C01": {"1": 1}})");
    // Level 2 costs 20 * 1.5 = 30, so the gold is exactly enough.
    CostHelper::RefreshMoney(CostType::gold, 30);
    EXPECT_TRUE(techs.HasTechToUpgradeDirect("C01"));
}

TEST_F(TechTest, LevelsImproveThePlane) {
    // This local name hides the fixture's manager. Armor gets 0.05 from position 1 and 0.03 from
    // position 3; a level's value replaces the one before it. Level 4 of position 2 is beyond its
    // list and gives no Speed, and position 9 does not exist.
    const TechPropertyWrapper techs(PlaneNature::Attack, {{1, 2}, {3, 1}, {2, 4}, {9, 1}});
    EXPECT_FLOAT_EQ(techs.GetAttrOrDefault(TechPropertyType::Armor), 0.08f);
    EXPECT_EQ(techs.GetAttrOrDefault(TechPropertyType::Speed), 0);
    EXPECT_EQ(TechPropertyMgr::Inst()->GetTechEtc(PlaneNature::Attack, 3).TechIcon, "Sign");
    EXPECT_EQ(TechPropertyMgr::Inst()->GetTechEtc(PlaneNature::Defense, 1).TechIcon, "");
}

TEST_F(TechTest, AMistakeKeepsWhatStandsBeforeIt) {
    // The fraction stops the load at C02. C01 was read before it and keeps its level, so a failed
    // load can leave part of a record in place.
    EXPECT_THROW(techs.LoadTechnologyRecord(R"({"C01": {"1": 1}, "C02": {"1": 1.5}})"), Error);
    EXPECT_EQ(techs.GetTechLevel("C01", 1), 1);
    EXPECT_THAT(techs.GetTechRecordDic("C02"), IsEmpty());
}
