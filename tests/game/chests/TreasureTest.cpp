/*
 * Checks that the local server fills chests in line with the numbers in the game's tables, and
 * that both sides work out the same chest records. Most tests set up a Player, open chests or hand
 * out a Reward and compare the content and his account with the tables. The last one fights
 * battles on both sides: the game's simulator and the server's Batch get the same battle status,
 * and the saved player is compared with the game's own profile after each battle.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/DataUtil.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "localserver/Batch.h"
#include "localserver/chests/ChestContent.h"
#include "tests/game/TestFolders.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSubsetOf;

namespace {

/// Tests what the local server puts into chests.
struct TreasureTest : testing::Test {
    // Declared first, since the player's files are kept below its root and members are made in
    // this order.
    TestFolders folders;
    Engine engine;
    Player player{folders.root + "/players", "ana"};

    TreasureTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    }

    // Sets the experience to the least that the level needs and replaces the planes. Blueprints,
    // gold and the rest stay as they were, so a test that opens chests repeatedly has to reset
    // what could influence the next one.
    void Become(int level, Json::List planes) {
        player.Set("GameEtc", "F160", 1);  // older accounts have all avatars
        player.Set("Exp", ExpDataMgr::Inst()->GetMinExp(level));
        player.Set("OwnerPlanes", std::move(planes));
    }
    // Give leaves the list of rewards in the player's record. The result refers to that record, so
    // callers copy what they need before they open another chest.
    const Json& Open(int chestId, int league) {
        ChestContent(player, chestId, league, "fight").Give();
        return player["TempChestContent"];
    }
};

int Sum(const Json& amounts) {
    int sum = 0;
    for (const auto& [name, amount] : amounts.Members()) sum += DataUtil::TryGetInt(amounts, name, 0);
    return sum;
}

}  // namespace

TEST_F(TreasureTest, EveryChestKeepsWhatItsPagesPromise) {
    const ChestCfgData& kinds = CfgDataCollection::GetChestCfgData();
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    const auto isWithin = [](const IntValueRange& range, const Json& amount) {
        return range.min <= amount.Number().value_or(0) && amount.Number().value_or(0) <= range.max;
    };
    std::set<std::string> found;
    int modulesFrom = 99;
    // 18 chests in 20 leagues, opened 5 times, make 1800 draws. The list of found rewards below
    // relies on that number, as a rare one could be missed with few draws.
    for (const int chest : {11, 12, 13, 14, 15, 16, 17, 21, 22, 23, 31, 41, 42, 43, 61, 63, 64, 65})
        for (int league = 1; league <= 20; ++league) {
            const IntValueRange chips = leagues.GetRewardChipAmountRangeByLeague(league, chest);
            EXPECT_LT(chips.min, chips.max) << "a page shows both ends";
            Become(league * 2, {"C01", "C02"});
            player.Set("SpareEquipment", Json::List());
            player.Set("MapStatus", "killedBoss", Json::List{league});
            for (int i = 0; i < 5; ++i) {
                const Json content = Open(chest, league);
                const auto where = Format("chest {0}, league {1}: {2}", chest, league, content.Write());
                EXPECT_TRUE(isWithin(leagues.GetRewardGoldAmountRangeByLeague(league, chest), content["JB"]))
                    << where;
                EXPECT_TRUE(isWithin(leagues.GetRewardChipAmountRangeByLeague(league, chest), content["XP"]))
                    << where;
                EXPECT_EQ(Sum(content["LT"]), leagues.GetRewardBlueprintAmountByLeague(league, chest))
                    << where;
                // The tables promise blueprints by category while the content lists them by plane,
                // so they are added up by category first. The amount is wrapped in an object
                // because Sum reads members.
                StringIntDictionary blueprints;
                for (const auto& [plane, amount] : content["LT"].Members())
                    blueprints[ToText(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane))] +=
                        Sum(Json::Object{{"", amount}});
                for (const auto& [category, certain] : kinds.CalcAtLeastRewardBlueprint(chest, league))
                    EXPECT_GE(blueprints[category], certain) << where;
                for (const auto& reward : content.Members()) found.insert(reward.name);
                for (const auto& part : content["DJ"].Members())
                    if (part.name.starts_with("P")) modulesFrom = std::min(modulesFrom, league);
            }
        }
    // A set is sorted, so the names stand in character order, with the lower-case tag last.
    EXPECT_THAT(found,
                ElementsAre("AV", "AX", "CKey", "DD", "DJ", "E", "FJ", "JB", "JP", "LT", "XP", "ZS", "tag"));
    EXPECT_EQ(modulesFrom, 15) << "boosts open with the first base that makes modules";
}

TEST_F(TreasureTest, BlueprintsAreForPlanesThatHeFliesOrBuysNext) {
    struct Case {
        int level;
        Json::List planes;
        std::vector<std::string> suitable;
        const char* most;
    };
    const Case cases[] = {
        {1, {"C01"}, {"C01", "C02", "B01"}, "C01"},
        {4, {"C01", "C02"}, {"C01", "C02", "C03", "B01"}, "C02"},
        {12, {"C01", "C02", "C03", "B01", "B02"}, {"C01", "C02", "C03", "C04", "B01", "B02", "B03"}, "B02"},
    };
    for (const auto& [level, planes, suitable, most] : cases) {
        StringIntDictionary given;
        // A single chest is chance; over 400 of them, no plane may get more blueprints than the
        // one named as most. They are cleared before each opening, so that reaching the limit
        // doesn't turn some into gold.
        for (int i = 0; i < 400; ++i) {
            Become(level, planes);
            player.Set("Blueprint", Json());
            const Json blueprints = Open(22, 1)["LT"];
            for (const auto& [plane, amount] : blueprints.Members())
                given[plane] += DataUtil::TryGetInt(blueprints, plane, 0);
        }
        for (const auto& [plane, count] : given) {
            EXPECT_THAT(suitable, Contains(plane.Str())) << level;
            EXPECT_LE(count, given[most]) << level << plane;
        }
        player.Set("Blueprint", Json());
        // Gold is read before the chest is opened, as the declarations run from left to right. The
        // gain has to be just the JB of the chest: blueprints over the limit would add more.
        const int gold = player.Number("Gold"), found = DataUtil::TryGetInt(Open(17, 1), "JB", 0);
        EXPECT_EQ(player.Number("Gold"), gold + found) << "he can keep all blueprints";
    }
}

TEST_F(TreasureTest, WhatHeCannotUseBecomesGoldAndDiamonds) {
    const int most = PlaneUpgradeDataMgr::Inst()->GetMaxBlueprint(PlaneCategory::C, 1);
    Become(4, {"C01"});
    // Room for 2 is left, so of 5 blueprints 2 are kept and 3 are paid in gold.
    player.Set("Blueprint", "C01", most - 2);
    Reward reward;
    reward.Add("LT", "C01", 5);
    reward.AddPlane("C06");
    reward.GiveTo(player);
    EXPECT_EQ(player.Number("Blueprint", "C01", 0), most);
    EXPECT_EQ(player.Number("Gold"), 3 * PlaneUpgradeDataMgr::Inst()->GetExchageGold(PlaneCategory::C));
    EXPECT_EQ(player["OwnerPlanes"], Json(Json::List{"C01", "C06"}));
    EXPECT_EQ(player.Number("Diamond"), 0);
    // C06 is owned by now, so this time it is paid in diamonds and isn't listed twice.
    reward.GiveTo(player);
    EXPECT_EQ(player.Number("Diamond"), ChestCfgData::ExchangePlaneToDiamond);
    EXPECT_EQ(player["OwnerPlanes"].Size(), 2u);
}

TEST_F(TreasureTest, WhoHasEverythingGetsGoldForBlueprintsAndChips) {
    Become(60, {"C01"});
    // Asked before he has everything, so the chips are still of use and come back unchanged.
    EXPECT_EQ(Reward::Useful(player, "T1:11"), "T1:11");
    player.Set("PlaneLevel", "C01", PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel("C01"));
    player.Set("Blueprint", "C01", 100);  // from the time before
    for (const auto& [position, level] : TechRecordMgr::GetFullTech())
        player.SetTechnology("C01", position, level);
    Reward reward;
    reward.Add("LT", "C01", 5);
    reward.GiveTo(player);
    // 100 + 5 = 105 blueprints, of which 10 stay and 95 are paid in gold.
    EXPECT_EQ(player.Blueprints("C01"), 10) << "for his team";
    EXPECT_EQ(player.Number("Gold"), 95 * PlaneUpgradeDataMgr::Inst()->GetExchageGold(PlaneCategory::C));
    EXPECT_EQ(Reward::Useful(player, "T1:11"), "gold:220");
}

TEST_F(TreasureTest, APlaneThatTheTablesLackKeepsItsBlueprints) {
    Become(1, {"C97"});
    player.AddBlueprints("C97", 40);
    // The tables give no limit for this plane, so nothing may be exchanged and the 40 stay.
    player.ExchangeExtraBlueprints("C97");
    EXPECT_EQ(player.Blueprints("C97"), 40);
}

TEST_F(TreasureTest, BothSidesDrawTheSameChests) {
    BattleChestProfile& device = ProfileMgr::BattleChestProfile();
    const auto ask = [&](const char* name, Json::List values) {
        // The clock moves on by a minute per request, and the time goes along as the last
        // parameter.
        Time::Simulate(Time::UtcMilliseconds() + 60'000);
        values.emplace_back(Time::UtcMilliseconds());
        const Json request = Json::Object{{"method", name}, {"params", std::move(values)}};
        return (*Batch(folders.root + "/players", "ana", "phone", {}, {request.Write()}).GoOn())[0]["params"];
    };
    ProfileImport::ImportData(ask("Login", {}));
    // Opening chests before their time costs diamonds, so he gets plenty for the 100 rounds that
    // may open one.
    Player rich(folders.root + "/players", "ana");
    rich.Set("Diamond", 1'000'000);
    rich.Save();
    Random random(7);
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) {
        const int level = random.Range(1, 31);
        Player fighter(folders.root + "/players", "ana");
        // Batch works on the account in the folder, so this change has to be saved first. a1 gets
        // the level at which the battle below is fought.
        fighter.Set("MapStatus", "pos",
                    Json::Object{{"a1", Json::Object{{"bt", 2}, {"code", Format("2_{0}", level)}}}});
        fighter.Save();
        BattleStatus won = WonBattle(GameMode::Map_Duel, level, "a1");
        // The seed travels with the status, which lets both sides draw the same chest.
        won.Seed = random.Range(0, 1'000'000);
        Json status = WriteRecord(won);
        drawn.insert(DataUtil::TryGetInt(BattleResultCalcSimulator::CalcResult(status), "#Box", 0));
        // Written right after the game's own result and before the server gets the battle. The
        // first difference ends the test, as later rounds build on this one.
        const Json onTheDevice = WriteRecord(device);
        ask("CalcBattleResult", {status});
        const Player server(folders.root + "/players", "ana");
        ASSERT_EQ(server["BattleChest"].Write(), onTheDevice.Write()) << "after battle " << i;
        // The remainder keeps the index within the slots that the record holds, which can be fewer
        // than the number drawn. Chests are opened in even rounds alone, and the server's answer
        // then replaces the chests on the device.
        const auto& slot = onTheDevice["slots"].Members().at(static_cast<size_t>(random.Range(0, 4)) %
                                                             onTheDevice["slots"].Size());
        if (i % 2 == 0 && slot.value["st"] != Json(0))
            device.LoadProfile(ask("OpenBattleChest", {slot.name, false})["BattleChest"].ToText());
    }
    EXPECT_THAT(drawn, ElementsAre(-1, 21, 22));
}
