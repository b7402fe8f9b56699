/*
 * Checks what the player can pay, what he is missing and what he gets, mostly through CostHelper.
 * All of it works on the one UserProfile and the record managers of the process, so the fixture
 * sets gold and diamonds anew for each test, while other stocks are set by the tests that need
 * them. The last test loads the design tables and turns to the modules, whose storage is limited.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/system/Files.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/ABManager.h"
#include "game/equipment/PartsDataMgr.h"
#include "game/equipment/PartsRecordMgr.h"
#include "game/hangar/pages/MoneyBar.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"

using namespace engine;
using testing::ElementsAre;
using enum CostType;

namespace {

/// Tests prices. One diamond buys 50 gold or two A1.
struct CostsTest : testing::Test {
    Engine engine;
    UserProfile& player = *UserProfile::Inst();

    CostsTest() { Own(500, 20); }

    void Own(int gold_, int diamonds) {
        player.SetGold(gold_);
        player.SetDiamond(diamonds);
    }
};

// Counts how often the change of the profile is announced.
struct ProfileListener : Component {
    int updates = 0;
    void OnUpdate() { ++updates; }
};

}  // namespace

TEST_F(CostsTest, DiamondsStandInForWhatIsMissing) {
    struct Case {
        std::vector<Cost> price;
        bool isEnough, withDiamonds;
    };
    // With 500 gold and 20 diamonds, 1,500 gold is the limit: the missing 1,000 cost all 20. One
    // gold more needs a 21st diamond, as parts of a diamond are rounded up. Diamonds in the price
    // itself count as well: 1,000 gold and 10 diamonds need 10 + 10. AX and P1 cannot be replaced
    // by diamonds, and None is no price that could be paid.
    const Case cases[] = {
        {{{gold, 500}}, true, true},
        {{{gold, 300}, {gold, 300}}, false, true},
        {{{gold, 1500}}, false, true},
        {{{gold, 1501}}, false, false},
        {{{gold, 1000}, {diamond, 10}}, false, true},
        {{{gold, 1000}, {diamond, 11}}, false, false},
        {{{diamond, 21}}, false, false},
        {{{A1, 40}}, false, true},
        {{{AX, 1}}, false, false},
        {{{P1, 1}}, false, false},
        {{Cost::Free}, true, true},
        {{Cost::None}, false, false},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.price[0].ToString());
        EXPECT_EQ(CostHelper::IsMoneyEnough(each.price), each.isEnough);
        EXPECT_EQ(CostHelper::IsMoneyEnough(each.price, true), each.withDiamonds);
    }
    // Entries of one kind share the same stock. The first 300 leave 200 of the 500, written as
    // -200; the second 300 find only those 200 and lack 100.
    EXPECT_THAT(CostHelper::MissingCost({{gold, 300}, {gold, 300}}),
                ElementsAre(Cost{gold, -200}, Cost{gold, 100}));
    // 51 gold cost 2 diamonds, rounded up. The -200 is a surplus and is not set off against them.
    // T1 adds 3 and A3 adds 50.
    EXPECT_EQ(CostHelper::CalDiamondForMissing({{gold, 51}, {gold, -200}, {T1, 7}, {A3, 1}}), 2 + 3 + 50);
}

TEST_F(CostsTest, WhatCountsEndsAtTheMoneyThatThePlayerHas) {
    auto* bar = SceneObject::Create("bar")->Add<MoneyBar>();
    engine.Step(0);
    const auto shown = [&] {
        // The bar counts towards a new amount over time, so two seconds pass before it is read.
        for (int i = 0; i < 20; ++i) engine.Step(0.1f);
        return bar->Gold.Value;
    };
    CostHelper::ConsumeCost({{gold, 300}});
    CostHelper::IncreaseMoney({{gold, 300}});
    EXPECT_EQ(shown(), 500) << "he has got it back at once";
    CostHelper::ConsumeCost({{gold, 300}});
    // The bar is switched off before it has counted down to 200, and the gold changes meanwhile.
    // Once switched on, it has to show the 450 and not the old goal.
    bar->Object()->SetActive(false);
    player.SetGold(450);
    bar->Object()->SetActive(true);
    EXPECT_EQ(shown(), 450) << "the page has opened again meanwhile";
}

TEST_F(CostsTest, PricesAreTakenAndRewardsGivenAtOnce) {
    auto* listener = SceneObject::Create("listener")->Add<ProfileListener>();
    Messenger::AddListener(MessengerName::MSG_UserProfileUpdate, listener, &ProfileListener::OnUpdate);
    // 600 gold are 100 more than he has, which costs 2 diamonds on top of the 5: 20 - 5 - 2 = 13.
    CostHelper::ConsumeCost({{gold, 600}, {diamond, 5}});
    EXPECT_EQ(player.Gold(), 0);
    EXPECT_EQ(player.Diamond(), 13);
    // Two kinds were taken but announced once, after the whole price.
    EXPECT_EQ(listener->updates, 1);

    player.SetGold(2147483000);
    // 2147483000 + 1000 does not fit into an int, so gold stops at the largest one. The two
    // entries of A2 add up, and P7 is not kept at all.
    CostHelper::IncreaseMoney({{gold, 1000}, {A2, 3}, {A2, 4}, {P6, 2}, {P7, 1}});
    EXPECT_EQ(player.Gold(), 2147483647) << "the richest do not lose everything";
    EXPECT_EQ(CostHelper::GetOwnVal(A2), 7);
    EXPECT_EQ(CostHelper::GetOwnVal(P6), 2);
    EXPECT_EQ(CostHelper::GetOwnVal(P7), 0);
    // SetGold in between has announced nothing; the second update comes from IncreaseMoney.
    EXPECT_EQ(listener->updates, 2);
}

TEST_F(CostsTest, TenPartsMakeOneOfTheNextGrade) {
    // Of the 27, only full tens are exchanged: 20 are given for 2, and 7 stay.
    CostHelper::RefreshMoney(A1, 27);
    CostHelper::RefreshMoney(B1, 9);
    CostHelper::RefreshMoney(A2, 50);
    CostType target = none;
    int given = 0, received = 0;
    EXPECT_TRUE(CostHelper::CanExchangeValue(A1, target, given, received));
    EXPECT_EQ(target, A2);
    EXPECT_EQ(given, 20);
    EXPECT_EQ(received, 2);
    // 9 are one too few, and A2 is not exchanged however many there are. A refusal also sets the
    // number given back to 0.
    for (const CostType type : {B1, A2})
        EXPECT_FALSE(CostHelper::CanExchangeValue(type, target, given, received));
    EXPECT_EQ(given, 0);
}

TEST_F(CostsTest, KindsHaveNamesAndCategories) {
    EXPECT_EQ(CostHelper::ConvertCostType("gold"), gold);
    // Names are compared with their case, so "Gold" is unknown.
    EXPECT_EQ(CostHelper::ConvertCostType("Gold"), none);
    EXPECT_EQ(CostHelper::UnifyCostTypeName("XP"), "T1");
    EXPECT_EQ(CostHelper::UnifyCostTypeName("A1"), "A1");
    const std::pair<CostType, CostCategory> cases[] = {{D3, CostCategory::Parts},
                                                       {AX, CostCategory::MysteriousMat},
                                                       {T1, CostCategory::Chip},
                                                       {P6, CostCategory::PrototypeModules},
                                                       {P7, CostCategory::None}};
    for (const auto& [type, category] : cases) EXPECT_EQ(CostHelper::GetCostCategory(type), category);
}

TEST_F(CostsTest, ModulesNeedRoom) {
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    const PartsDataMgr& table = *PartsDataMgr::Inst();
    const int highest = table.MaxRepositoryLevel();
    EXPECT_GT(highest, 0);
    // A level below the first is treated as level 0.
    EXPECT_EQ(table.GetRepositoryVolume(-1), table.GetRepositoryVolume(0));
    EXPECT_EQ(table.GetBuyPartPrice(P1).costType, diamond);
    EXPECT_EQ(table.GetUpgradeRepositoryPrice(0).costType, gold);
    // At the highest level there is nothing left to buy, hence None and not Free.
    EXPECT_EQ(table.GetUpgradeRepositoryPrice(highest), Cost::None);

    PartsRecordMgr& modules = *PartsRecordMgr::Inst();
    // Level 99 is lowered to the highest in the table. A number that is a text counts as none and
    // "engine" is no module, so just the 3 of P1 take up room.
    modules.LoadParts(R"({"Level": 99, "P1": 3, "P2": "many", "engine": 5})");
    EXPECT_EQ(modules.GetRepositoryMaxVolume(), table.GetRepositoryVolume(highest));
    EXPECT_EQ(modules.GetRepositoryCurrentVolume(), 3);
    const int room = modules.GetRepositoryMaxVolume() - 3;
    // One more than fits is refused as a whole; had a part been stored, the next line could not
    // add the full room.
    EXPECT_FALSE(modules.AddPartNum(P2, room + 1));
    EXPECT_TRUE(modules.AddPartNum(P2, room));
    // Taking 4 of 3 changes nothing, so the 3 can still be taken afterwards.
    EXPECT_FALSE(modules.SubPartNum(P1, 4));
    EXPECT_TRUE(modules.SubPartNum(P1, 3));
    EXPECT_EQ(modules.GetRepositoryCurrentVolume(), room);
}
