/*
 * Drives the team chest, the team ranking and the player bubble through their page models, with
 * hand-made records in place of the server's answers. A test sets the clock and the team, opens a
 * page through PageMgr, lets some time pass, then reads the page's model and the requests that
 * were sent. Taking the requests also empties their list, so a check covers only what was sent
 * since the last one. User, team and clock are shared singletons and carry over from step to step
 * within a test.
 */
#include <gmock/gmock.h>

#include "engine/ui/Selection.h"
#include "game/league/pages/Leaderboard_TopPlayers.h"
#include "game/league/pages/Leaderboard_TopTeams.h"
#include "game/league/pages/PlayerBubble.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/social/pages/Team_Chest.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/social/SampleTeam.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int Day = 86400;

struct HeardRankings : Shared {
    std::string all;

    void Hear(const TeamLeaderboards& teams, int count, bool isNew) {
        // Count and freshness go into one string, so a single comparison shows how many broadcasts
        // came, in which order and which of them were new.
        all += std::to_string(count) + (isNew ? " new " : " known ");
    }
};

struct TeamContestPagesTest : PageFixture {
    TeamContestPagesTest() { UserProfile::Inst()->id = 2; }
    /// The game server describes the team of three, of whom the last has joined this week.
    void Hear(double time, const char* chest) {
        // The clock takes milliseconds, while the times in these tests are in seconds.
        TimeManager::InstAC()->ResetServerTime(time * 1000);
        Json team = SampleTeam(7, 3, 10);
        Json::List members = team["TeamMembers"].Items();
        // The join time is Tuesday of the contest's week. The last check of the chest test, made
        // as this member, relies on it.
        members[2].Set("TeamEtc", Json::Object{{"jt", monday + Day}});
        team.Set("TeamMembers", members);
        team.Set("PvpBonus", chest);
        TeamManager::UpdateTeamProfile(team);
        Wait(1.2f);
    }

    // Midnight in a zone eight hours ahead of UTC, which is 16:00 UTC on Sunday, 17 May.
    const double monday = TimeManager::GetUnixTimeStamp({2026, 5, 18}) - 8 * 3600;  // at the server
};

}  // namespace

TEST_F(TeamContestPagesTest, TheChestGrowsAndOpensOnce) {
    constexpr auto Fight =
        R"({"dateFlag": "2026-05-18", "tag2": 1, "bId2": 9, "players": {"1": 8, "2": 12}})";
    constexpr auto Full =
        R"({"dateFlag": "2026-05-18", "tag2": 2, "bId2": 9, "bonus2": "81:1", "players": {"1": 8, "2": 12}})";
    Hear(monday + 3 * Day, Fight);
    auto& page = dynamic_cast<Team_Chest&>(*PageMgr::ShowPopTabPage("PopPage_Team", "Team_Chest"));
    Wait(0.5f);
    EXPECT_EQ(page.TeamChest->TeamChestState, TeamChestModel::Growing);
    EXPECT_EQ(page.TeamChest->TeamChestProgressStr, "10/20");
    // Members 1 and 2 have an entry under "players" in the record. Member 3 has none and so is
    // idle.
    ASSERT_EQ(page.JoinList.ItemsCount(), 2);
    EXPECT_EQ(page.JoinList.GetItem(0)->userId, 2);
    EXPECT_EQ(page.IdleList.GetItem(0)->userId, 3);
    page.OnTapTeamChest();
    EXPECT_THAT(requests.Take(), IsEmpty());

    // The record is the same as on Thursday, so the clock alone turns the chest from Growing to
    // Over.
    Hear(monday + 6 * Day, Fight);
    EXPECT_EQ(page.TeamChest->TeamChestState, TeamChestModel::Over);
    Wait(3);
    EXPECT_THAT(requests.Take(), ElementsAre("UpdateUserProfile")) << "the fight has ended meanwhile";
    Hear(monday + 6 * Day, Full);
    EXPECT_EQ(page.TeamChest->TeamChestState, TeamChestModel::Ready);
    page.OnTapTeamChest();
    Wait(1.2f);
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveTeamPvpBonus"));
    EXPECT_EQ(page.TeamChest->TeamChestState, TeamChestModel::Over);
    TeamPvpBonusRecordMgr::Inst()->RecieveBonus();
    EXPECT_THAT(requests.Take(), IsEmpty());

    // Seen as the member who joined on Tuesday, the same fight on the same Thursday has no chest
    // to offer until next week.
    UserProfile::Inst()->id = 3;
    Hear(monday + 3 * Day, Fight);
    EXPECT_EQ(page.TeamChest->TeamChestState, TeamChestModel::NextWeek);
}

TEST_F(TeamContestPagesTest, TheBestTeamsLeadToTheirPagesAndPay) {
    Json own = SampleTeam(7, 3, 10), other = SampleTeam(8, 5, 10);
    Json::List members = own["TeamMembers"].Items();
    members[1].Set("R", 30);
    own.Set("TeamMembers", members);
    TeamManager::UpdateTeamProfile(own);
    own.Set("Rank", 2);
    other.Set("Rank", 1);

    auto* page = PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_TopTeams");
    auto& model = *dynamic_cast<Leaderboard_TopTeams&>(*page).StandardModel();
    EXPECT_THAT(requests.Take(), ElementsAre("GetTopTeamsLeaderboard"));
    const auto heard = Make<HeardRankings>();
    Messenger::AddListener(MessengerName::MSG_UpdateTeamLeaderboard, heard.Get(), &HeardRankings::Hear);
    // The own team is sent first but has Rank 2, so the checks below show that the rows are
    // ordered by Rank and not by arrival.
    TeamLeaderboardManager::Inst()->UpdateLeaderboard(Json::Object{{"TopTeams", Json::List{own, other}}});
    Wait(0.5f);
    EXPECT_EQ(model.MyPlace, 2);
    EXPECT_EQ(model.TeamLeaderboardItemList.GetItem(0)->teamId, 8);
    EXPECT_EQ(model.TeamLeaderboardItemList.GetItem(1)->BKGSprite, "ClickableItem_Me");
    EXPECT_EQ(model.TeamSeasonReward, 30);
    model.ReceiveTeamSeasonreward();
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveTeamSeasonReward"));
    // Within the minute the ranking already held is broadcast again as known, and no request goes
    // out.
    TeamLeaderboardManager::Inst()->GetTopTeamsLeaderboard();
    EXPECT_THAT(requests.Take(), IsEmpty()) << "once a minute is enough";
    EXPECT_EQ(heard->all, "2 new 2 known ");

    TeamManager::UpdateTeamProfile(Json::Object{{"id", 0}, {"TeamMembers", Json::List()}});
    TeamLeaderboardManager::Inst()->GetTopTeamsLeaderboard();
    EXPECT_EQ(model.MyPlace, 0) << "he has left his team";
    EXPECT_EQ(model.TeamLeaderboardItemList.GetItem(1)->teamId, 7);
}

TEST_F(TeamContestPagesTest, ABubbleLeadsToAPlayersTeam) {
    auto* page = PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_TopPlayers");
    // The last number of a row is the player's team: Ann's 8 comes back in the request below. The
    // same list is broadcast three times, so it doesn't matter which of the three the page shows.
    const Leaderboards players{{1, "Ann", 1, 900, 900, 0, 8}, {2, "Me", 2, 800, 800, 0, 7}};
    Messenger::Broadcast(MessengerName::MSG_UpdateLeaderboard, players, players, players);
    Wait(0.5f);
    const auto& rows = dynamic_cast<Leaderboard_TopPlayers&>(*page).StandardModel()->LeaderboardItemList;
    Selection::Set(page->Object());
    rows.GetItem(0)->Click();
    Wait(0.5f);
    // Drops what opening the page and the bubble has sent, so that the team request can only come
    // from the tap.
    requests.Take();
    dynamic_cast<PlayerBubble&>(*PageMgr::GetPage("PlayerBubble")).OnTapTeam();
    EXPECT_THAT(requests.Take(), Contains("* GetTeamInfo 8"));
}
