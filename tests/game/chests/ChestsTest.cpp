/*
 * Checks the chest rules without any page: which chest a battle gives, which slot it goes to, how
 * it is unlocked and opened, and how packages on the map are received. The rules run against the
 * installed design tables, so a changed table can change an expected number. Several tests load a
 * small record as JSON, set the clock, call the profile and compare its state with the requests
 * that it sent.
 */
#include <gmock/gmock.h>

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/common/SGData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/VipProfile.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using State = BattleChestState;

struct ChestsTest : TablesFixture {
    SentRequests sent;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const ChestCfgData& kinds = Load();

    static const ChestCfgData& Load() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        return CfgDataCollection::GetChestCfgData();
    }
    void SetTime(double seconds) { clock->ResetServerTime(seconds * 1000); }
};

}  // namespace

TEST_F(ChestsTest, AreDrawnMoreLikelyEachTimeTheyWereMissed) {
    struct Case {
        const char* tag;
        int random;
        // Draws in which a chest was missed, by chest id. A negative count holds it back for a
        // while, and a missing id counts as zero.
        ChestCfgData::Misses before;
        int chest;
        ChestCfgData::Misses after;
    };
    // The number 1'500 gives chest 21 at no misses and 22 at two. Winning 22 takes the counter,
    // kept under 12, from 2 to -2, and then even the number 0 gives 21 while the counter climbs to
    // -1. The boss chest leaves the counter alone.
    const Case cases[] = {
        // Of the chests that the number reaches, the rarest one wins. After that it can't come for a while.
        {"pvp", 30, {}, 14, {{12, 1}, {13, 1}, {14, -24}, {15, 1}, {16, 1}, {17, 1}}},
        {"pvp", 950, {{12, 1}}, 11, {{12, 2}, {13, 1}, {14, 1}, {15, 1}, {16, 1}, {17, 1}}},
        // Missions have the same counter as battles against others.
        {"other", 1'500, {}, 21, {{12, 1}}},
        {"other", 1'500, {{12, 2}}, 22, {{12, -2}}},
        {"other", 0, {{12, -2}}, 21, {{12, -1}}},
        {"boss", 0, {{12, 9}}, 23, {{12, 9}}},
    };
    for (const auto& [tag, random, before, chest, after] : cases) {
        // CalcBattleChestId changes the misses that it gets, so it works on a copy. Afterwards
        // they are compared entry by entry, so one too many fails as well.
        ChestCfgData::Misses misses = before;
        EXPECT_EQ(kinds.CalcBattleChestId(random, misses, tag), chest) << tag << random;
        EXPECT_TRUE(std::ranges::equal(misses, after)) << tag << random;
    }
}

TEST_F(ChestsTest, FillTheSlotsOneAfterTheOther) {
    BattleChestProfile chests;
    chests.LoadProfile(R"({"nd": 4, "kc": 7, "ep": {"12": 1}, "slots": {
        "s1": {"st": 1, "lg": 2, "q": 21, "sn": 900}, "s3": {"st": 1, "lg": 2, "q": 22, "sn": 900}, "s5": {"st": 0}}})");
    // s2 and s4 are not listed but count as vacant. SlotCount is one more than the five that he
    // owns.
    EXPECT_EQ(chests.SlotCount(), 6);
    EXPECT_THAT(chests.GetAllSlots(), ElementsAre("s1", "s2", "s3", "s4", "s5"));
    EXPECT_FALSE(chests.GetBattleChest("s6"));
    EXPECT_EQ(SGData::GetInt("btSt_s2", -1, SGData::DataScope::Game), 0);
    for (const char* slot : {"s2", "s4", "s5"}) {
        const BattleChest* won = chests.SimulateGenerateBattleChest(3, 999, "other");
        ASSERT_TRUE(won);
        EXPECT_EQ(won->slotId, slot);
        EXPECT_EQ(won->league, 3);
        EXPECT_EQ(won->sustain, kinds.GetUnlockSustain(won->chestId));
    }
    // Three chests raised nd from 4 to 7; that kc is 7 too is chance. The refused fourth draw must
    // leave the whole record as it is, ep included.
    const Json full = WriteRecord(chests);
    EXPECT_FALSE(chests.SimulateGenerateBattleChest(3, 999, "other"));
    EXPECT_EQ(WriteRecord(chests), full) << "nothing is drawn without a slot";
    EXPECT_EQ(full["nd"], Json(7));

    BattleChestProfile again;
    again.LoadProfile(full.Write());
    EXPECT_EQ(WriteRecord(again), full);
    EXPECT_EQ(again.GetOwnKeyAmt(), 7);
}

TEST_F(ChestsTest, OneUnlocksAtATime) {
    BattleChestProfile chests;
    chests.LoadProfile(
        R"({"slots": {"s1": {"st": 1, "q": 22, "sn": 10800}, "s2": {"st": 1, "q": 21, "sn": 1800}}})");
    SetTime(1'000'000);
    EXPECT_EQ(chests.GetAdvancePrice("s1"), 18);
    ProfileMgr::VipProfile().LoadProfile(2'000'000);
    EXPECT_EQ(chests.GetAdvancePrice("s1"), 15);
    EXPECT_TRUE(chests.UnlockChest("s1"));
    EXPECT_EQ(chests.GetAdvancePrice("s1"), 18) << "VIPs pay less before";
    // s2 is refused because s1 is counting down, s3 because it holds no chest. Neither sends a
    // request, as the list at the end shows.
    EXPECT_FALSE(chests.UnlockChest("s2"));
    EXPECT_FALSE(chests.UnlockChest("s3"));
    // One second short of 10'800 the chest is still closed, at 10'800 it can be opened. From then
    // on s1 no longer blocks s2, though it hasn't been opened yet.
    SetTime(1'000'000 + 10'799);
    EXPECT_FALSE(chests.GetBattleChest("s1")->CanOpen());
    SetTime(1'000'000 + 10'800);
    EXPECT_TRUE(chests.GetBattleChest("s1")->CanOpen());
    EXPECT_EQ(chests.GetAdvancePrice("s1"), 0);
    EXPECT_TRUE(chests.UnlockChest("s2"));
    chests.OpenChest("s1", false);
    chests.OpenChest("s3", false);
    EXPECT_THAT(sent.Take(), ElementsAre("* UnlockBattleChest s1", "* UnlockBattleChest s2",
                                         "* OpenBattleChest s1 False"));
}

TEST_F(ChestsTest, HaveTablesForAllThatBattlesGive) {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    const int boss = CfgDataCollection::GetMiscCfgData().MapBossBoxId;
    int last = 0;
    for (int mission = 1; mission <= 30; ++mission) {
        const int league = leagues.GetLeagueLevelByCheckpoint(mission);
        // Leagues start at 1 and may not fall from one mission to the next. Mission 99 below has
        // no league and gives 0.
        EXPECT_GE(league, std::max(last, 1)) << mission;
        last = league;
    }
    EXPECT_EQ(leagues.GetLeagueLevelByCheckpoint(99), 0);
    for (int league = 1; league <= CfgDataCollection::GetRankEtcCfgData().MaxRank(); ++league)
        for (const int chest : {11, 12, 13, 14, 15, 16, 17, 21, 22, boss}) {
            const IntValueRange gold = leagues.GetRewardGoldAmountRangeByLeague(league, chest);
            EXPECT_TRUE(0 < gold.min && gold.min <= gold.max) << league << " " << chest;
            EXPECT_FALSE(kinds.CalcAtLeastRewardBlueprint(chest, league).empty()) << league << " " << chest;
        }
    EXPECT_THAT(kinds.GetChestBasicCfgInfoByTag("iap"), testing::SizeIs(3));
    // Keys are rounded up: the smallest step beyond what one key takes off costs a second one.
    EXPECT_EQ(kinds.GetNeedKeyAmt(kinds.GetKeyDecreaseTime() + 1), 2);

    const ModeChestRewardCfgData& events = CfgDataCollection::GetModeChestRewardCfgData();
    for (const char* event : {"DrGhost", "LtGenVictor", "CLG_SC", "CLG_BB", "CLG_SDW", "C_2v2", "S_2v2"}) {
        const int box = CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId(event);
        EXPECT_LE(events.GetMinChestLevel(box), 1) << event;
        for (int level = 0; level < events.GetMaxChestLevel(box); ++level)
            EXPECT_GT(events.GetChestUpgradeRewardDiff(box, level).goldNum, 0) << event;
    }
    EXPECT_EQ(events.GetMinChestLevel(0), 99);
    // The lookups that find nothing, like mission 99 and box 0, must not log anything either.
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(ChestsTest, PackagesOnTheMapAreReceivedOnce) {
    const RndBonusPkgCfgMgr& rules = *RndBonusPkgCfgMgr::Inst();
    RndBonusPkgRecordMgr& packages = *RndBonusPkgRecordMgr::Inst();
    const auto load = [&](int last, int times, const char* bonus) {
        packages.LoadRecord(Format(R"({{"last": {0}, "times": {1}, "bonus": {2}}})", last, times, bonus));
        return packages.IsNeedTryToGenerate();
    };
    SetTime(1'000'000);
    // A package is due once the full interval has passed, here exactly at 1'000'000, and not a
    // second earlier. It is also held back after MaxCnt times or with three packages waiting.
    EXPECT_TRUE(load(1'000'000 - rules.Interval(), 0, R"({"a1": "1"})"));
    EXPECT_FALSE(load(1'000'001 - rules.Interval(), 0, "{}"));
    EXPECT_FALSE(load(0, rules.MaxCnt(), "{}"));
    EXPECT_FALSE(load(0, 0, R"({"a1": 1, "a2": 1, "a3": 1})"));

    // The values may be text or numbers. The second call for a1 finds it gone, so gold, count and
    // request come once and a2 stays.
    load(0, 0, R"({"a1": "1", "a2": 2})");
    packages.RecieveBonus("a1");
    packages.RecieveBonus("a1");
    EXPECT_EQ(UserProfile::Inst()->Gold(), rules.GetBonus(1).costValue);
    EXPECT_EQ(ProfileMgr::BattleRecordProfile().FreeBonusPkgCnt, 1);
    EXPECT_EQ(packages.BonusDic().size(), 1u);
    EXPECT_THAT(sent.Take(), ElementsAre("ReceiveRndBonusPackage a1"));
}
