/*
 * Checks the lookups that turn game values into picture names, titles, styles and boxes. The
 * fixture loads the design tables and the ui/sprites bundle before each test, so the first test
 * can hold returned names against the sprites that exist. The others pin down what unknown values
 * give, how the title of a chest is chosen, and how a reward key is taken apart.
 */
#include <gmock/gmock.h>

#include "engine/assets/Bundle.h"
#include "game/chests/BattleChest.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/store/SupplyBoxObject.h"
#include "game/tasks/SignInData.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::IsEmpty;

namespace {

struct DisplayLookupsTest : TablesFixture {
    DisplayLookupsTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"ui/sprites"});
    }
};

}  // namespace

TEST_F(DisplayLookupsTest, EverythingThatCanBeEarnedHasAPicture) {
    std::vector<Text> icons;
    // Counts through the numeric values up to P6, so types beyond it are not covered. P7 has no
    // picture: the next test expects an empty name for it.
    for (int type = 1; type <= static_cast<int>(CostType::P6); ++type)
        for (const char* icon : {UIDataUtils::GetCostSprite(static_cast<CostType>(type)),
                                 UIDataUtils::GetCostSmallSprite(static_cast<CostType>(type))})
            icons.push_back(icon);
    for (const int chest : {11, 12, 13, 14, 15, 16, 17, 21, 22, 23, 31, 61, 62, 81, 101, 102, 109, 999})
        icons.push_back(UIDataUtils::GetChestIcon(chest));
    for (int boost = 1; boost <= 7; ++boost) icons.push_back(UIDataUtils::GetPremiumSprite(boost));
    for (const PlaneCategory category :
         {PlaneCategory::C, PlaneCategory::B, PlaneCategory::A, PlaneCategory::S, PlaneCategory::S2}) {
        icons.push_back(UIDataUtils::GetBlueprintCategoryIcon(category));
        icons.push_back(UIDataUtils::GetFreeChestBlueprintIcon(category));
        icons.push_back(UIDataUtils::GetBlueprintLevelBgSprite(category));
    }
    for (const char* reward : {"R-JB", "R-ZS", "R-XP", "MK-LV", "MK-ID-P2", "LJ-LV-2", "LJ-ID-C3", "LT-LV-A",
                               "JP-JPC3", "DD-DDM2", "BX-12", "VIP-3", "E-C_2", "CKey"})
        icons.push_back(UIDataUtils::GetActivityRewardIcon(reward));
    for (const Text& icon : icons) EXPECT_TRUE(Bundle::Find("ui/sprites")->Contains(icon)) << icon;
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(DisplayLookupsTest, WhatIsUnknownHasAFallback) {
    // EXPECT_STREQ compares the characters; EXPECT_EQ on two char pointers would compare
    // addresses.
    EXPECT_STREQ(UIDataUtils::GetCostSprite(CostType::none), "");
    EXPECT_STREQ(UIDataUtils::GetCostSprite(CostType::P7), "");
    EXPECT_STREQ(UIDataUtils::GetCostSmallSprite("TaskScore"), "Icon_MissionPoints_2");
    EXPECT_EQ(UIDataUtils::GetAvatarSprite("none"), "Avatar_1");
    EXPECT_EQ(UIDataUtils::GetEquipmentIcon(EquipmentType::engine, 4, 0), "");
    EXPECT_EQ(UIDataUtils::GetActivityRewardIcon("E-X_2"), "");
    EXPECT_EQ(UIDataUtils::GetFreeChestRewardIcon("BP-C02"), "Icon_Blueprint_Gray");
    EXPECT_STREQ(UIDataUtils::GetCraneTemplateName(4, 1), "DC1");
    EXPECT_STREQ(UIDataUtils::GetPlaneAttrIcon(PlaneAttrType::MAcc), "A2_T1_Armor");
    // Most fallbacks are silent: the lookups above leave one message between them.
    EXPECT_EQ(logged.size(), 1u);
}

TEST_F(DisplayLookupsTest, AChestBearsItsMissionUntilAnotherOneIsInItsPlace) {
    constexpr int Mission = 15;
    UserProfile::Inst()->id = 1;
    LocalUserProfile::Inst()->SetBattleChestSlotMissionID("s1", Mission);
    // The chest gets the league that belongs to mission 15, so the mission stored for slot s1 fits
    // it. Raising the league stands for another chest in the same slot: the stored mission is
    // still there but no longer counts.
    BattleChest chest{"s1",
                      CfgDataCollection::GetLeagueBattleChestCfgData().GetLeagueLevelByCheckpoint(Mission)};
    EXPECT_EQ(UIDataUtils::GetChestLeagueTitle(&chest), "MissionLevel");
    ++chest.league;
    EXPECT_EQ(UIDataUtils::GetChestLeagueTitle(&chest), "RankLevel");
}

TEST_F(DisplayLookupsTest, RewardsAreReadFromTheirKeys) {
    // The part before the colon becomes the Id and the part after it the Amount; the Id decides
    // which class is made.
    const auto gold = UIDataUtils::GetSignInData(1, 3, "R-JB:100");
    // Ends the test if the class is another one, since the static_cast below relies on it.
    ASSERT_TRUE(dynamic_cast<CostSignInData*>(gold.get()));
    EXPECT_EQ(static_cast<CostSignInData&>(*gold).CostType, CostType::gold);
    EXPECT_EQ(gold->Id, "R-JB");
    EXPECT_EQ(gold->Amount, 100);
    EXPECT_EQ(UIDataUtils::GetSignInItemStyle(*gold).icon, "Icon_GoldPile_1");

    // In E-C_2 the C stands for the crane and the 2 for its level.
    const auto crane = UIDataUtils::GetSignInData(1, 3, "E-C_2:1");
    EXPECT_EQ(static_cast<EquipmentSignInData&>(*crane).equipType, EquipmentType::crane);
    EXPECT_EQ(static_cast<EquipmentSignInData&>(*crane).level, 2);
    EXPECT_EQ(UIDataUtils::GetSignInItemStyle(*UIDataUtils::GetSignInData(1, 1, "DD-DDM2:5")).iconAngle,
              Vector3(0, 0, 60));
    EXPECT_ANY_THROW(UIDataUtils::GetSignInData(1, 3, "?-1:1"));

    // An unknown key throws for a sign-in reward, as above, but is dropped here, so three rewards
    // give two boxes. Gold keeps its box, with None as the class, and BP-C01 loses its prefix.
    const auto boxes = UIDataUtils::AdaptChestToSupplyBox({{"BP-C01", 5}, {"gold", 100}, {"?-7", 1}});
    ASSERT_EQ(boxes.size(), 2u);
    EXPECT_EQ(boxes[0].mainClass, SupplyBox_Market_Class::CAD);
    EXPECT_EQ(boxes[0].objectID, "C01");
    EXPECT_EQ(boxes[1].mainClass, SupplyBox_Market_Class::None);
}
