/*
 * Opens the league's pages and checks what their models show, which requests go to the server and
 * how records are read. The tests feed in records, server answers or broadcasts, let time pass
 * with Wait where a page needs it, and then look at the model. Records and managers are single
 * instances shared with the pages, so a changed record reaches an open page by a message, or when
 * the page is opened again. Taking the requests also empties their list, so each look shows just
 * the new ones.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "game/common/Constant.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/Leaderboard_MyRank.h"
#include "game/league/pages/Leaderboard_TopPlayers.h"
#include "game/league/pages/PopPage_LeagueChestInfo.h"
#include "game/league/pages/PopPage_SeasonChest.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Every test begins as the player with id 7 and 460 medals; TheBestStandApart finds him in its
// lists by that id.
struct LeaguePagesTest : PageFixture {
    LeaguePagesTest() {
        UserProfile::Inst()->id = 7;
        SetMedals(460);
    }
    static void SetMedals(int medals) {
        // Format turns the doubled braces into single ones, so that {0} is the only slot in the
        // Json.
        MedalRecordMgr::Inst()->LoadRecord(
            Format(R"({{"cur": {{"T": {0}, "startAt": "2026-05-16"}}}})", medals));
    }
    template <class Tab>
    Tab& OpenTab(const PageParam& param = {}) {
        // The tab is opened by the reflected name of its class, so type and name cannot drift
        // apart. If another page comes back, the cast to a reference throws.
        const Text name = ClassInfo::Of(typeid(Tab))->name;
        auto& page = dynamic_cast<Tab&>(*PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", name, param));
        Wait(0.5f);
        return page;
    }
};

// Ids equal ranks, so the player with id 7 stands at rank 7.
Leaderboards Players(int count) {
    Leaderboards players;
    for (int rank = 1; rank <= count; ++rank)
        players.push_back({rank, "P", rank, 900 - rank, 900 - rank, 0, 0});
    return players;
}

}  // namespace

TEST_F(LeaguePagesTest, TheLeagueThatHeHasJustReachedShines) {
    SGData::Put(Constant::Mark_LeagueUpdate, "4/5", SGData::DataScope::Game);
    AutoPopPageManager& news = *SceneObject::Create("hangar")->Add<AutoPopPageManager>();
    news.AutoPop();
    Wait(1);
    auto& ladder = dynamic_cast<Leaderboard_MyRank&>(
        *PageMgr::GetPage("PopPage_LeaderboardPage")->CurrentShownTabPage());
    const auto& leagues = ladder.StandardModel()->MyRankItemList;
    // The lowest league is the last item, so league 5 is the fifth from the end.
    const MyRankItem& mine = *leagues.GetItem(leagues.ItemsCount() - 5);
    EXPECT_TRUE(mine.Myself);
    EXPECT_TRUE(mine.AnimEnable);
    Wait(5);
    EXPECT_FALSE(mine.AnimEnable);

    PageMgr::GetPage("PopPage_LeaderboardPage")->Hide();
    Wait(1);
    SetMedals(40);
    // Both references were taken before the page was hidden. The test counts on the same model
    // being filled again when the tab is reopened.
    OpenTab<Leaderboard_MyRank>();
    EXPECT_FALSE(mine.Myself);
    EXPECT_TRUE(leagues.GetItem(leagues.ItemsCount() - 1)->Myself);
    EXPECT_FALSE(leagues.GetItem(leagues.ItemsCount() - 1)->AnimEnable) << "nothing has changed";

    SetMedals(460);
    // The tab stays open here: medals and season change behind it, and the message alone must
    // bring the list up to date.
    SeasonRecordMgr::Inst()->LoadRecord(Json::Object{{"startAt", "2026-06-01"}, {"endAt", "2026-06-16"}});
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    EXPECT_TRUE(mine.Myself) << "a season has begun while he looks";
}

TEST_F(LeaguePagesTest, TheBestStandApart) {
    const auto& model = *OpenTab<Leaderboard_TopPlayers>().StandardModel();
    EXPECT_THAT(requests.Take(), ElementsAre("GetTopPlayersLeaderboard"));
    EXPECT_FALSE(model.IsFullFilled);
    // Sends lists of the given length and returns the rows that are inactive, which are the gaps
    // between groups of players.
    const auto gaps = [&](int players) {
        Messenger::Broadcast(MessengerName::MSG_UpdateLeaderboard, Players(players), Players(7), Players(2));
        std::vector<int> found;
        for (int row = 0; row < model.LeaderboardItemList.ItemsCount(); ++row)
            if (!model.LeaderboardItemList.GetItem(row)->Active) found.push_back(row);
        return found;
    };
    // Of 51 players, ten fill rows 0 to 9 and forty fill rows 11 to 50; row 51 is the second gap,
    // and the last player follows it. With 11 players the second gap goes, with 10 the first one
    // too.
    EXPECT_THAT(gaps(51), ElementsAre(10, 51));
    EXPECT_THAT(gaps(11), ElementsAre(10));
    EXPECT_THAT(gaps(10), IsEmpty());
    EXPECT_EQ(model.LeaderboardItemList.GetItem(6)->BKGSprite, "ClickableItem_Me");
    EXPECT_EQ(model.MyPlace, 7);
    // The third list has two players, so the third place of the last season stays empty.
    EXPECT_FALSE(model.LastSeasonList.GetItem(2)->Active);
}

TEST_F(LeaguePagesTest, TheServerIsAskedOnceAMinuteAndItsLastListsStay) {
    LeaderboardManager& manager = *LeaderboardManager::Inst();
    const auto player = [](int rank) {
        return Json::Object{{"id", rank},      {"UserAlias", "P"}, {"Rank", rank}, {"Medal", 5},
                            {"TotalMedal", 5}, {"Exp", 0},         {"TeamId", 0}};
    };
    // Player 2 comes before player 1, yet row 0 must show id 1: the list is put in order of rank.
    manager.UpdateLeaderboard(Json::Object{{"TopPlayers", Json::List{player(2), player(1)}}});
    const auto& model = *OpenTab<Leaderboard_TopPlayers>().StandardModel();
    EXPECT_THAT(requests.Take(), ElementsAre("GetTopPlayersLeaderboard"));
    // A second request within the minute must not be sent.
    manager.GetTopPlayersLeaderboard();
    EXPECT_THAT(requests.Take(), IsEmpty());
    ASSERT_EQ(model.LeaderboardItemList.ItemsCount(), 2);
    EXPECT_EQ(model.LeaderboardItemList.GetItem(0)->id, 1);
    EXPECT_THROW(manager.UpdateLeaderboard(Json::Object{{"TopPlayers", Json::List{Json::Object{{"id", 1}}}}}),
                 Error);

    // The new season begins before the minute is over, and the open page must ask again all the
    // same.
    SeasonRecordMgr::Inst()->LoadRecord(Json::Object{{"startAt", "2027-03-16"}, {"endAt", "2027-04-01"}});
    Wait(1.5f);
    EXPECT_THAT(requests.Take(), ElementsAre("GetTopPlayersLeaderboard")) << "a new season";
}

TEST_F(LeaguePagesTest, TheSeasonsChestIsAskedForOnce) {
    MedalRecordMgr::Inst()->LoadRecord(R"({"last": {"T": 4200, "max": 4300, "sb": 1}, "cur": {"T": 4000}})");
    auto& page = dynamic_cast<PopPage_SeasonChest&>(*PageMgr::ShowPopPage("PopPage_SeasonChest"));
    Wait(1);
    EXPECT_EQ(page.LeagueIcon, "League_17");
    EXPECT_EQ(page.ResetMedal, 4000);
    // One tap sends the request and closes the page.
    page.OnTapReceive();
    Wait(1);
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveTeamSeasonChest"));
    EXPECT_FALSE(page.Shown());
}

TEST_F(LeaguePagesTest, SuppliesGoThroughTheirStates) {
    using enum PvpBonusPkgState;
    PvpBonusPkgRecordMgr& package = *PvpBonusPkgRecordMgr::Inst();
    // 1e12 milliseconds are 1000000000 seconds, the unit of start and itv below.
    TimeManager::InstAC()->ResetServerTime(1e12);
    struct Case {
        const char* record;
        PvpBonusPkgState state;
        int current;
    };
    // The last two cases lie on both sides of the present: 999999970 + 60 is 30 seconds ahead, so
    // the next package still waits, while 999999930 + 60 passed 10 seconds ago, so counting begins
    // again at 0.
    const Case cases[] = {
        {"{}", WaitComplete, 0},
        {R"({"cur": 1})", WaitComplete, 1},
        {R"({"cur": 2, "achi": 1})", WaitReceive, 2},
        {R"({"cur": 2, "achi": 1, "rcv": 1, "start": 999999970, "itv": 60})", WaitStart, 2},
        {R"({"cur": 2, "achi": 1, "rcv": 1, "start": 999999930, "itv": 60})", WaitComplete, 0}};
    for (const auto& [record, state, current] : cases) {
        package = ReadRecord<PvpBonusPkgRecordMgr>(record);
        EXPECT_EQ(package.GetCurrentBonusState(), state) << record;
        EXPECT_EQ(package.Current(), current) << record;
        EXPECT_EQ(package.Target(), 2);
    }
}

TEST_F(LeaguePagesTest, HighLeaguesMayAskTheirTeamForMore) {
    PopPage_LeagueChestInfoModel page;
    page.Show(6);
    EXPECT_EQ(page.RequestItemList.ItemsCount(), 3);
    // The same model is shown again for a lower league, so the two extra requests of league 6 must
    // disappear.
    page.Show(1);
    ASSERT_EQ(page.RequestItemList.ItemsCount(), 1);
    EXPECT_EQ(page.RequestItemList.GetItem(0)->BpNum.Value, "x6");
    EXPECT_EQ(page.DonationItemList.GetItem(0)->BpNum.Value, "x2");
}
