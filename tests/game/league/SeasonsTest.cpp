/*
 * Follows one player's medals through half-month seasons on the local server, with the chests,
 * supply packages and rankings that depend on them. Time is handed to the calls as an argument, so
 * a test can leap to a wrong date and back and see what remains. Results are mostly read from the
 * player's stored record, which all the server classes here share.
 */
#include "localserver/league/Seasons.h"

#include <gmock/gmock.h>

#include "engine/core/Error.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/TimeManager.h"
#include "localserver/league/Ranking.h"
#include "localserver/tasks/SupplyPackage.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using testing::IsEmpty;

namespace {

struct SeasonsTest : TablesFixture {
    // Seasons begin on the 1st and the 16th, so these two dates lie in neighbouring ones.
    const double may = TimeManager::GetUnixTimeStamp({2026, 5, 20, 12});
    const double june = TimeManager::GetUnixTimeStamp({2026, 6, 2, 12});
    // Must be declared before players, which is built from its root.
    TestFolders folders;
    Players players{folders.root};
    Player* player = nullptr;

    SeasonsTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        Files::Write(folders.root + "/ana.json", R"({"profile": {"id": 7, "UserAlias": "Ana"}})");
        player = players.Find(7);
    }
    // Gives -1 for a missing number, so that it cannot be taken for zero medals.
    int Medals(const char* season, const char* key) const {
        return static_cast<int>((*player)["MedalRecord"][season][key].Number().value_or(-1));
    }
};

}  // namespace

TEST_F(SeasonsTest, TheBestBeginTheNextSeasonWithAChestAndALittleLess) {
    Seasons seasons(*player);
    seasons.AddMedals(4300, may);
    seasons.AddMedals(-100, may);
    EXPECT_EQ(Medals("cur", "T"), 4200);
    EXPECT_THROW(seasons.ReceiveChest(), Error);
    // The first battle in June closes the season of May: 4200 stays as the last result, the new
    // season starts from 4000, and 30 more make 4030.
    seasons.AddMedals(30, june);
    EXPECT_EQ(Medals("cur", "T"), 4030);
    EXPECT_EQ(Medals("last", "T"), 4200);
    EXPECT_EQ(Medals("best", "max"), 4300);
    EXPECT_EQ((*player)["MedalRecord"]["medal"], 1) << "which is his for good";

    // Losses stop at zero instead of making the medals negative.
    seasons.AddMedals(-5000, june);
    EXPECT_EQ(Medals("cur", "T"), 0);
    // This is 2 July, so a whole season without battles lies in between, and the chest of May must
    // survive it.
    seasons.Renew(june + 30 * 86400);
    EXPECT_EQ(Medals("best", "max"), 4300);
    EXPECT_EQ((*player)["MedalRecord"]["medal"], 1);
    seasons.ReceiveChest();
    EXPECT_FALSE((*player)["TempChestContent"].IsNull()) << "it has waited for two seasons";
    EXPECT_THROW(seasons.ReceiveChest(), Error);
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(SeasonsTest, AWrongDateEndsNoSeasonForGood) {
    constexpr double Year = 365 * 86400;
    Seasons seasons(*player);
    seasons.AddMedals(4300, may);
    // Each round leaps to a wrong date and then wins one medal back in May. The season goes on
    // each time, so 4300 becomes 4303.
    for (const double wrong : {may + Year, may - Year, june}) {
        seasons.Renew(wrong);
        seasons.AddMedals(1, may);
    }
    EXPECT_EQ(Medals("cur", "T"), 4303);
    EXPECT_EQ((*player)["MedalRecord"]["medal"], 1) << "once for each season";
    seasons.ReceiveChest();
    // The chest was taken during the season, so its later end must not bring another, though the
    // medals still fall to 4000.
    seasons.Renew(may + Year);
    EXPECT_THROW(seasons.ReceiveChest(), Error);
    EXPECT_EQ(Medals("cur", "T"), 4000);
}

TEST_F(SeasonsTest, TheEndOfASeasonCountsAlsoAfterAWrongDate) {
    Seasons seasons(*player);
    seasons.AddMedals(6000, may);
    seasons.Renew(june);
    // Going back to May takes up the old 6000 again; with these 50, the real end of the season
    // must record 6050.
    seasons.AddMedals(50, may);
    EXPECT_EQ(Medals("cur", "T"), 6050);
    seasons.AddMedals(30, june);
    EXPECT_EQ(Medals("cur", "T"), 4030);
    EXPECT_EQ(Medals("last", "T"), 6050);
    // The clock goes back by one season and by more. Neither way may reset the 4030 of June when
    // it returns.
    for (const double wrong : {may, may - 30 * 86400}) {
        seasons.Renew(wrong);
        seasons.Renew(june);
        EXPECT_EQ(Medals("cur", "T"), 4030) << "what he has won in it stays";
    }
    EXPECT_EQ((*player)["MedalRecord"]["medal"], 1);
}

TEST_F(SeasonsTest, ChestsOfSeveralSeasonsWaitInTheirLeagues) {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    MedalRecordMgr& game = *MedalRecordMgr::Inst();
    Seasons seasons(*player);
    seasons.AddMedals(3500, may);
    seasons.Renew(june);  // a wrong date
    seasons.AddMedals(2000, may);
    // Renews on 2 June, 17 June and 2 July. That ends three seasons: the one of May with 3500 +
    // 2000 = 5500, and two without battles at 4000 each.
    for (int halfMonth = 0; halfMonth < 3; ++halfMonth) seasons.Renew(june + halfMonth * 15 * 86400);
    // Chests are handed out from the oldest season on, each by the medals of its own season.
    for (const int medals : {5500, 4000, 4000}) {
        game.LoadRecord((*player)["MedalRecord"].Write());
        ASSERT_TRUE(game.HasChestRewardInLastSeason());
        EXPECT_EQ(game.GetChestSeason().T, medals);
        seasons.ReceiveChest();
        // Adds up the blueprints of all planes, since only their total is fixed by the league.
        int blueprints = 0;
        for (const auto& plane : (*player)["TempChestContent"]["LT"].Members())
            blueprints += static_cast<int>(plane.value.Number().value_or(0));
        EXPECT_EQ(blueprints,
                  leagues.GetRewardBlueprintAmountByLeague(
                      CfgDataCollection::GetRankEtcCfgData().GetRank(medals), SeasonRecord::SeasonChestId));
    }
    game.LoadRecord((*player)["MedalRecord"].Write());
    EXPECT_FALSE(game.HasChestRewardInLastSeason());
    EXPECT_THROW(seasons.ReceiveChest(), Error);
}

TEST_F(SeasonsTest, AChestInAnOlderRecordStillWaits) {
    // One chest already waits in last; the end of the current season adds a second, so the third
    // attempt must fail.
    player->Set("MedalRecord", *Json::Parse(R"({"last": {"T": 4600, "startAt": "2026-05-01", "sb": 1},
                                 "cur": {"T": 4500, "startAt": "2026-05-16"}})"));
    Seasons seasons(*player);
    seasons.Renew(june);
    seasons.ReceiveChest();
    seasons.ReceiveChest();
    EXPECT_THROW(seasons.ReceiveChest(), Error);
}

TEST_F(SeasonsTest, BattlesFillOneSupplyPackageAfterAnother) {
    SupplyPackage package(*player);
    const auto battles = [&] { return player->Number("PvpBonusPkg", "cur", 0); };
    package.CountBattle(may);
    EXPECT_THROW(package.Receive(may), Error);
    // Four battles are counted by now, but the number stops at 2, where the package is full.
    for (int i = 0; i < 3; ++i) package.CountBattle(may);
    EXPECT_EQ(battles(), 2);
    EXPECT_EQ(package.Receive(may), 20);
    EXPECT_THROW(package.Receive(may), Error);
    EXPECT_GT(player->Owned(CostType::gold), 0);
    package.CountBattle(may + 60);
    // A minute after the package was received, battles do not count yet; by June they do,
    // beginning again at 1.
    EXPECT_EQ(battles(), 2) << "the next one begins later";
    package.CountBattle(june);
    EXPECT_EQ(battles(), 1);
}

TEST_F(SeasonsTest, WhoeverBeginsSeesHimselfClimb) {
    const auto places = [&](double time) { return Ranking(players, *player, time).Top().Items(); };
    const auto isAna = [](const Json& place) { return place["id"] == Json(7); };
    EXPECT_TRUE(isAna(places(may).back()));
    Seasons(*player).AddMedals(700, may);
    const auto now = places(may);
    const auto ana = std::ranges::find_if(now, isAna);
    ASSERT_NE(ana, now.end());
    // Ranks begin at 1, so the rank is the index in the list plus one.
    EXPECT_EQ((*ana)["Rank"], Json(ana - now.begin() + 1));
    EXPECT_GE((*(ana - 1))["Medal"].Number(), 700);
    EXPECT_LE((*(ana + 1))["Medal"].Number(), 700);
    // Around shows two places above the player before his own.
    EXPECT_EQ(Ranking(players, *player, may).Around()[2], *ana);

    Seasons(*player).AddMedals(9000, may);
    EXPECT_TRUE(isAna(places(may).front()));
    EXPECT_TRUE(isAna(Ranking(players, *player, june).BestOfLastSeason()[0]));
    // For the same time the ranking must come out equal; a day later the rivals must have moved.
    EXPECT_EQ(places(june), places(june));
    EXPECT_NE(places(june), places(june + 86400));
}
