/*
 * Checks how the game keeps its picture of teams when the server's data arrive in pieces, late or
 * about other teams. Data go in as JSON through TeamProfile, TeamManager, the search results or
 * ProfileImport, and come out at the player's own team and the pool of known teams. The managers
 * are shared by the whole process, so the fixture logs in as player 7 first, and Join makes him a
 * member by an update which lists that id.
 */
#include <gmock/gmock.h>

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/ABManager.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamSearchResultManager.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Listens for search results and keeps the ids of the teams found. The second parameter is there
// because the message carries it.
struct Found : Shared {
    void Take(std::vector<int> found, int) { ids = std::move(found); }
    std::vector<int> ids;
};

/// The player has the id 7.
struct TeamsTest : TablesFixture {
    TeamsTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        UserProfile::Inst()->LogIn(7);
    }

    // Ann has title 3 and Ben, the player, title 1. MedalRecord and TeamEtc are JSON packed into
    // texts; Ben's "jt" of 100 is the time of joining on which the test of the gifts relies.
    static void Join() {
        TeamManager::UpdateTeamProfile(Read(R"({"id": 3, "TeamName": "Storks", "TeamMembers": [
            {"id": 9, "UserAlias": "Ann", "T": 3, "MedalRecord": "{\"cur\": {\"T\": 320}}"},
            {"id": 7, "UserAlias": "Ben", "T": 1, "TeamEtc": "{\"jt\": 100, \"rjt\": 90}"}]})"));
    }
    static Json Read(std::string_view json) { return Json::ParseObject(json, "a team"); }
};

}  // namespace

TEST_F(TeamsTest, ATeamIsReadInParts) {
    TeamProfile team;
    team.LoadProfile(Read(R"({"id": 3, "TeamMembers": [{"id": 9, "T": 2}, {"id": 5}],
        "PendingList": "{\"12\": {\"name\": \"Eve\", \"time\": 50, \"medal\": 30, \"avatar\": \"\"}}",
        "TeamGift": [
            {"id": 1, "TId": 9, "TA": "Ann", "V": 1, "Q": 5, "LC": 2, "T": 100, "RI": "[3, 5]"},
            {"id": 2, "TId": 9, "TA": "Ann", "V": 0, "Q": 5, "LC": 2, "T": 200, "RI": "[]"},
            {"id": 3, "TId": 9, "TA": "Ann", "V": 0, "Q": 5, "T": 300, "RI": "[]"}]})"),
                     4000);
    // This part brings only a description and a newer time. Members, requests and gifts have to
    // survive it, as the checks below show.
    team.LoadProfile(Read(R"({"TeamDesc": "We fly at night"})"), 5000);
    EXPECT_EQ(team.TeamDesc, "We fly at night");
    EXPECT_EQ(team.UpdateTime, 5000);
    // Title 2 is enough to edit the team; member 5 came without a title and may not.
    EXPECT_TRUE(team.CanEditTeam(9));
    EXPECT_FALSE(team.CanEditTeam(5));
    // The id of a request is not among its fields but is the key under which it is stored.
    EXPECT_EQ(team.PendingList.at(12).id, 12);
    ASSERT_EQ(team.TeamGifts.size(), 2u) << "a gift without its number of copies is none";
    // Gifts are sorted with the newest first, though the one of 100 came before the one of 200.
    EXPECT_EQ(team.TeamGifts[0].Time, 200);
    EXPECT_THAT(team.TeamGifts[1].ReceiveInfo, ElementsAre(3, 5));
    // The server's time is set in milliseconds, gifts count in seconds. At 86,550 the gift of 100
    // is 86,450 seconds old, more than the 86,400 of a day, and the gift of 200 only 86,350.
    TimeManager::InstAC()->ResetServerTime(86'550'000);
    EXPECT_EQ(team.GetCanReceiveTeamGiftCount(), 1) << "the older one has lain there for a day";

    // Members may also come as an object with their ids as keys. A list of members replaces the
    // former one as a whole, so 9 is gone.
    team.LoadProfile(Read(R"({"TeamMembers": {"5": {"UserAlias": "Ben"}}})"));
    EXPECT_FALSE(team.IsInTeam(9));
    EXPECT_EQ(team.GetTeamMember(5)->UserAlias, "Ben");
}

TEST_F(TeamsTest, TheFirstObstacleSaysWhyAPlayerCannotJoin) {
    const double now = TimeManager::InstAC()->ServerTimestamp();
    // The steps build on each other: each one removes the obstacle reported before it, and the
    // next in order appears. Status comes first, then the type, the room, the black list and the
    // medals.
    const std::tuple<const char*, int> steps[] = {{R"({"id": 3, "TeamType": 2, "TeamRequire": 100})", 1},
                                                  {R"({"Status": 1})", 2},
                                                  {R"({"TeamType": 1})", 3},
                                                  {R"({"TeamCount": 10})", 4},
                                                  {R"({"BlackList": "{}"})", 5},
                                                  {R"({"TeamRequire": 50})", 0}};
    TeamProfile team;
    // A day and a half is left of the bar, which is reported as 1 whole day.
    team.BlackList[7] = now + 1.5 * 86400;
    for (const auto& [change, expected] : steps) {
        team.LoadProfile(Read(change));
        // The -1 shows that CanJoin sets both values every time, also when the player may join.
        int reason = -1, days = -1;
        // The player's 60 medals are too few for the 100 of the first step and enough for the 50
        // of the last.
        EXPECT_EQ(team.CanJoin(7, 60, reason, days), expected == 0);
        EXPECT_EQ(reason, expected);
        EXPECT_EQ(days, expected == 4 ? 1 : 0);
    }
}

TEST_F(TeamsTest, OnlyAnUpdateOfTheOwnTeamChangesIt) {
    Join();
    const TeamProfile& own = ProfileMgr::TeamProfile();
    EXPECT_EQ(UserProfile::Inst()->TeamId, 3);
    EXPECT_EQ(own.GetTeamMember(9)->VSPoint, 320);
    EXPECT_EQ(own.GetJoinTime(7), 100);

    const auto found = Make<Found>();
    Messenger::AddListener(MessengerName::MSG_UpdateSearchTeamResult, found.Get(), &Found::Take);
    // The own team 3 is among the results with an empty list of members. Taken over, it would
    // throw the player out of his team.
    TeamSearchResultManager::Inst()->UpdateSearchTeamResult(
        Read(R"({"Teams": [{"id": 4, "TeamName": "Herons"}, {"id": 3, "TeamMembers": []}]})"));
    // The messenger was given a plain pointer, so the listener is removed while found still
    // exists.
    Messenger::RemoveListener(MessengerName::MSG_UpdateSearchTeamResult, found.Get(), &Found::Take);
    EXPECT_THAT(found->ids, ElementsAre(4, 3));
    EXPECT_EQ(TeamInfoPool::Inst()->GetProfile(4)->TeamName, "Herons");
    // For the own team the pool hands out the very object of ProfileMgr, so there are no two
    // versions of it.
    EXPECT_EQ(TeamInfoPool::Inst()->GetProfile(3), &own);
    EXPECT_TRUE(own.IsInTeam(7));

    // The update names no team and no longer lists player 7, which means that he is out.
    TeamManager::UpdateTeamProfile(Read(R"({"TeamMembers": [{"id": 9}]})"));
    EXPECT_FALSE(UserProfile::Inst()->InTeam());
    Join();
    UserProfile::Inst()->LogIn(8);
    EXPECT_EQ(ProfileMgr::TeamProfile().id, 0) << "the next player has another team";
}

TEST_F(TeamsTest, AnAnswerThatWasOvertakenUndoesNoNews) {
    // 1,000 hours leave room to go back by an hour without reaching zero.
    constexpr int64_t Hour = 3'600'000, now = 1000 * Hour;
    const TeamProfile& own = ProfileMgr::TeamProfile();
    const auto answer = [](int64_t time, const char* team) {
        ProfileImport::ImportData(Json::Object{{"ServerTime", time}, {"Team", Read(team)}});
    };
    answer(now, R"({"id": 3, "TeamDesc": "old", "TeamMembers": [{"id": 7}]})");
    TeamManager::UpdateTeam(R"({"id": 3, "TeamDesc": "news"})", now + 200);
    // This answer is 100 ms older than the news and is ignored; the next one is exactly as old as
    // the news and counts.
    answer(now + 100, R"({"id": 3, "TeamDesc": "old"})");
    EXPECT_EQ(own.TeamDesc, "news");
    answer(now + 200, R"({"id": 3, "TeamDesc": "his own"})");
    EXPECT_EQ(own.TeamDesc, "his own");
    // More than an hour older than the news can't be a late answer, so it is believed.
    answer(now - Hour, R"({"id": 3, "TeamDesc": "another hour"})");
    EXPECT_EQ(own.TeamDesc, "another hour") << "the server's clock was set back";
    // Although 1 ms older than the answer before it, this one is obeyed, since it says that the
    // player has no team.
    answer(now - Hour - 1, R"({"id": 0, "TeamMembers": []})");
    EXPECT_FALSE(UserProfile::Inst()->InTeam());
}

TEST_F(TeamsTest, GiftsAreForThoseWhoWereThere) {
    Join();
    // Gift 1 is from the very second of joining and is not offered, gift 2 is one second younger.
    // Gift 3 is as old as gift 1 but comes from the player himself. Had "rjt" with its 90 counted,
    // gift 1 would be offered too.
    TeamManager::UpdateTeamProfile(Read(R"({"TeamGift": [
        {"id": 1, "TId": 9, "TA": "Ann", "V": 0, "Q": 5, "LC": 2, "T": 100, "RI": "[]"},
        {"id": 2, "TId": 9, "TA": "Ann", "V": 0, "Q": 5, "LC": 2, "T": 101, "RI": "[]"},
        {"id": 3, "TId": 7, "TA": "Ben", "V": 0, "Q": 5, "LC": 2, "T": 100, "RI": "[]"}]})"));
    std::vector<int> offered;
    for (const TeamGift& gift : ProfileMgr::TeamProfile().GetTeamGifts()) offered.push_back(gift.id);
    EXPECT_THAT(offered, ElementsAre(2, 3)) << "the player came at 100";
}
