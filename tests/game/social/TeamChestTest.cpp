/*
 * Checks the chest that a team fills with kills from Monday to Saturday evening and opens on
 * Sunday, and the reward at the end of a season. The fixture founds a team of Ana (7) and Ben (8),
 * and times are seconds counted from one Monday. Count adds kills, At tells the state at a time,
 * HandOver and HandOverOld pass a finished chest from the team to the member, and TeamChest::Open
 * opens one that the member holds. As these calls are given the time, a test can jump through
 * weeks without moving the clock.
 */
#include "localserver/social/TeamChest.h"

#include <gmock/gmock.h>

#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/social/TeamChestRewardCfgData.h"
#include "game/social/TeamEtc.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "localserver/league/TeamSeason.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

constexpr int Hour = 3600, Day = 24 * Hour;

struct TeamChestTest : TablesFixture {
    TeamChestTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        Files::Write(folders.root + "/ana.json",
                     R"({"profile": {"id": 7, "UserAlias": "Ana", "Exp": 5000}})");
        Files::Write(folders.root + "/ben.json", R"({"profile": {"id": 8, "UserAlias": "Ben"}})");
        ana = players.Find(7);
        ben = players.Find(8);
        // Founded a day before the Monday, so that both members take part in the whole week.
        team = &players.CreateTeam(7, monday - Day);
        team->Join(8, monday - Day);
    }
    /// What a fresh login of the game would hear of the chest.
    TeamPvpBonus At(double time) const { return TeamChest::At(*team, time); }
    // HandOver has to come first, because Open is given only the member and not the team. A true
    // answer also uses the chest up, so a second call at the same time gives false.
    bool CanHave(Player& member, double time) {
        TeamChest(*team).HandOver(member, time);
        return TeamChest::Open(member, time);
    }

    const double monday = TimeManager::GetUnixTimeStamp({2026, 5, 18}) - 8 * Hour;  // at the server
    const double sunday = monday + 6 * Day;
    // Has to stay above players, which is constructed from its root.
    TestFolders folders;
    Players players{folders.root};
    Player *ana = nullptr, *ben = nullptr;
    Team* team = nullptr;
};

}  // namespace

TEST_F(TeamChestTest, WeeksOpenAndClose) {
    const TeamPvpBonusDataMgr& rules = *TeamPvpBonusDataMgr::Inst();
    // The fight lasts until Saturday 20:00: at 10 hours there are 4 days and 34 hours left, which
    // together are 5 days and 20 hours, the moment of the third case. On Sunday noon the 12 hours
    // left reach to the end of the week. Time 0 still belongs to the week before.
    const struct {
        double time;
        int state, secondsLeft;
    } cases[] = {{0, 0, 0},
                 {10 * Hour, 1, 4 * Day + 34 * Hour},
                 {5 * Day + 20 * Hour, 0, 0},
                 {6 * Day + 12 * Hour, 2, 12 * Hour}};
    for (const auto& [time, state, secondsLeft] : cases) {
        TimeManager::InstAC()->ResetServerTime((monday + time) * 1000);
        // No case expects -1, so a result that is never set is noticed.
        int found = -1, left = -1;
        rules.CheckActivityState(found, left);
        EXPECT_EQ(std::pair(found, left), std::pair(state, secondsLeft)) << time;
    }
    EXPECT_EQ(rules.WeekAt(monday + 60).monday, "2026-05-18");
    EXPECT_EQ(rules.WeekAt(monday).monday, "2026-05-11");
    EXPECT_TRUE(rules.WeekAt(monday).isOver);
    // Joining exactly at the start of Monday is early enough, one second later is too late for
    // this week.
    EXPECT_TRUE(TeamPvpBonusDataMgr::TakesPart(monday, monday + Hour));
    EXPECT_FALSE(TeamPvpBonusDataMgr::TakesPart(monday + 1, monday + Hour));
}

TEST_F(TeamChestTest, ChestsGrowWithTheKills) {
    const TeamChestRewardCfgData& chest = CfgDataCollection::GetTeamChestRewardCfgData();
    const int highest = chest.GetMaxBonusLevel();
    EXPECT_EQ(chest.GetBonusLevel(0), 0);
    EXPECT_EQ(chest.CalcBonusLevelProgress(-3), 0);
    // Each threshold is tried from both sides: GetMinKills(level) reaches the level, one kill less
    // does not.
    for (int level = 1; level <= highest; ++level) {
        const int kills = chest.GetMinKills(level);
        EXPECT_EQ(chest.GetBonusLevel(kills), level);
        EXPECT_EQ(chest.GetBonusLevel(kills - 1), level - 1);
        const int gold = chest.GetRewardCfgItemByKillAmount(kills)->goldAmt;
        EXPECT_EQ(chest.GetNextLevelGold(level - 1), gold);
        // After the highest level there is no greater reward, and its own gold is repeated, so
        // there the test asks only for more than 0.
        EXPECT_GT(chest.GetNextLevelGold(level), level < highest ? gold : 0);
    }
    // Progress is measured between two thresholds and not from zero: midway from level 2 to level
    // 3 is 0.5.
    EXPECT_FLOAT_EQ(chest.CalcBonusLevelProgress((chest.GetMinKills(2) + chest.GetMinKills(3)) / 2), 0.5f);
    EXPECT_EQ(chest.GetLevelUpNeedKills(highest), TeamChestRewardCfgData::Never);
    EXPECT_EQ(chest.GetNextLevelGold(highest), chest.GetNextLevelGold(highest - 1));
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(TeamChestTest, ADamagedChestIsNone) {
    // The chest is stored as id and level with a colon between them: 81:3 is chest 81 of level 3.
    // Without the colon, or with an id that is no number, there is no chest.
    const auto read = [](const char* bonus) {
        return ReadRecord<TeamPvpBonus>(Json::Object{{"tag2", 2}, {"bonus2", bonus}});
    };
    EXPECT_EQ(read("81:3").boxLevel, 3);
    EXPECT_EQ(read("81:3").boxId, 81);
    EXPECT_EQ(WriteRecord(read("81:3"))["bonus2"], Json("81:3"));
    EXPECT_THAT(logged, IsEmpty());
    EXPECT_FALSE(read("81").HasChest());
    EXPECT_FALSE(read("x:3").HasChest());
    EXPECT_THAT(logged, SizeIs(1));
}

TEST_F(TeamChestTest, WhoHasFoughtOpensTheChestOnce) {
    TeamChest chest(*team);
    // After 16 battles she has 48 kills. The 17th still counts in full for the team and makes 51,
    // while her own number for the day stops at 50; the last three battles add nothing.
    for (int battle = 0; battle < 20; ++battle) chest.Count(*ana, 3, monday + Hour);
    EXPECT_EQ(At(monday + Hour).teamMemberKills.at(7), 51)
        << "the day's limit ends it, but not within a battle";
    EXPECT_EQ(ana->Get<TeamEtc>().killsThisDay, 50);
    chest.Count(*ana, 3, monday + Day + Hour);
    EXPECT_EQ(At(monday + 2 * Day).TotalKills(), 54);
    EXPECT_FALSE(CanHave(*ana, monday + 2 * Day)) << "the week goes on";

    chest.Count(*ana, 3, sunday);
    EXPECT_EQ(At(sunday).TotalKills(), 54) << "the fight is over";
    EXPECT_EQ(At(sunday).boxLevel, 2);
    EXPECT_FALSE(CanHave(*ben, sunday)) << "he has not helped";
    EXPECT_TRUE(CanHave(*ana, sunday));
    EXPECT_GE(ana->Owned(CostType::gold), 1000);
    EXPECT_FALSE((*ana)["TempChestContent"].IsNull());
    EXPECT_FALSE(CanHave(*ana, sunday + Hour));

    // A new week starts from zero, so the total is 12 and not 66.
    chest.Count(*ben, 12, monday + 7 * Day + Hour);
    EXPECT_EQ(At(monday + 7 * Day + Hour).TotalKills(), 12);
    EXPECT_FALSE(CanHave(*ana, monday + 7 * Day + 2 * Hour));
}

TEST_F(TeamChestTest, WhoComesTooLateKeepsHisChest) {
    // Passes on the chests of past weeks and returns the levels that the member now holds, in the
    // order of the weeks.
    const auto kept = [&](Player& member, double time) {
        TeamChest(*team).HandOverOld(member, time);
        std::vector<int> levels;
        for (const auto& [week, level] : member.Get<TeamEtc>().chests) levels.push_back(level);
        return levels;
    };
    TeamChest chest(*team);
    // Three days with 18 and 2 kills make 60, which is level 3. The 12 kills in each of the later
    // weeks make level 1.
    for (int day = 0; day < 3; ++day) {
        chest.Count(*ana, 18, monday + day * Day + Hour);
        chest.Count(*ben, 2, monday + day * Day + Hour);
    }
    EXPECT_THAT(kept(*ana, sunday), IsEmpty()) << "she can still open it in the team";
    EXPECT_TRUE(CanHave(*ben, sunday));
    for (const int week : {1, 2, 3}) chest.Count(*ben, 12, monday + week * 7 * Day + Hour);
    // Day 22 is the Tuesday of the fourth week, so of Ben's later weeks only the second and the
    // third are over.
    EXPECT_THAT(kept(*ben, monday + 22 * Day), ElementsAre(1, 1)) << "he has opened the first one in time";
    EXPECT_THAT(kept(*ana, monday + 22 * Day), ElementsAre(3)) << "others have gone on without her";
    // Passing on once more, a week later, must not add her chest a second time.
    EXPECT_THAT(kept(*ana, monday + 30 * Day), SizeIs(1));
    EXPECT_TRUE(CanHave(*ana, monday + 30 * Day));
    EXPECT_FALSE(CanHave(*ana, monday + 30 * Day));
}

TEST_F(TeamChestTest, WhoComesTooLateHasAllThatHisTeamHasWon) {
    // Members with negative ids need no Count: their kills grow with the time that At is given.
    for (int rival = -40; rival < -32; ++rival) team->Join(rival, monday - Day);
    TeamChest(*team).Count(*ana, 9, monday + Hour);
    const int level = At(sunday).boxLevel;
    EXPECT_TRUE(CanHave(*ana, sunday + 20 * Day)) << "nobody has looked before";
    const auto& chests = CfgDataCollection::GetTeamChestRewardCfgData();
    // What she gets three weeks later must match the level reached on Sunday, so the kills that
    // the rivals made after Monday have to be in it.
    EXPECT_GE(ana->Owned(CostType::gold), chests.GetRewardCfgItemByBonusLevel(level)->goldAmt);
}

TEST_F(TeamChestTest, NewMembersFightFromMondayOn) {
    // One second after the start of the week: his kills of Tuesday count for nothing, those of the
    // next week do.
    team->members.at(8).joined = static_cast<int64_t>(monday) + 1;
    TeamChest(*team).Count(*ben, 12, monday + Day);
    EXPECT_EQ(At(monday + Day).TotalKills(), 0);
    TeamChest(*team).Count(*ben, 12, monday + 8 * Day);
    EXPECT_EQ(At(monday + 8 * Day).TotalKills(), 12);
}

TEST_F(TeamChestTest, RivalsFillTheChestDayByDay) {
    for (int rival = -40; rival < -32; ++rival) team->Join(rival, monday - Day);
    int before = 0;
    for (int day = 1; day <= 5; ++day) {
        const int kills = At(monday + day * Day).TotalKills();
        EXPECT_GT(kills, before) << day;
        before = kills;
    }
    const double thursday = monday + 3 * Day;
    const int until = At(thursday).TotalKills();
    // Leave is given no time, so the clock itself has to stand at the Thursday for which the kills
    // were read.
    Time::Simulate(static_cast<int64_t>(thursday * 1000));
    players.Leave(*team, -39);
    EXPECT_EQ(At(thursday).TotalKills(), until) << "what he has done stays";
    const TeamPvpBonus full = At(sunday);
    EXPECT_GE(full.boxLevel, 5);
    EXPECT_LE(full.boxLevel, 9);
    // Brings the team up to Sunday before -40 leaves, so that the departure falls after the end of
    // the fight.
    TeamChest(*team).Renew(sunday);
    team->Leave(-40);
    EXPECT_EQ(At(sunday + Hour).TotalKills(), full.TotalKills()) << "nothing changes after the fight";
}

TEST_F(TeamChestTest, TheSeasonsBestTeamsAreRewardedOnce) {
    const auto season = [](int medals) {
        return Json::Object{{"cur", Json::Object{{"T", medals}, {"startAt", "2026-05-16"}}}};
    };
    ana->Set("MedalRecord", season(2000));
    ben->Set("MedalRecord", season(0));
    TeamSeason contest(players, *team);
    // Assigning this copy back resets the team in place, so the pointer still leads to the same
    // object. Ana is not reset, which is why her diamonds are compared with what she had before.
    const Team atFirst = *team;
    for (const int days : {15, 60}) {  // until somebody is here again
        *team = atFirst;
        contest.Renew(monday);
        EXPECT_EQ(contest.Receive(*ana), 0);
        contest.Renew(monday + days * Day);
        // The second renewal, a day later, must not add another reward: below, the first Receive
        // pays and the next one gives 0.
        contest.Renew(monday + (days + 1) * Day);
        EXPECT_GT(team->seasonRank, 1);
        // The order matters: before is read first, and only then does Receive pay her.
        const int before = ana->Owned(CostType::diamond), diamonds = contest.Receive(*ana);
        EXPECT_GT(diamonds, 0);
        EXPECT_EQ(ana->Owned(CostType::diamond), before + diamonds);
        EXPECT_EQ(contest.Receive(*ana), 0);
        EXPECT_EQ(contest.Receive(*ben), 0) << "he has won nothing";
    }
}
