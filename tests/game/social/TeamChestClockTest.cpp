/*
 * Plays a server whose clock is wrong for a while and checks that each member still gets the chest
 * of a week once. GoTo moves the simulated clock; then members either fight, which Fight writes
 * straight into the saved players, or log in and ask for chests through the server. Both ways
 * share the files of one folder, so Fight and ChestsOf load them anew on each call. Days are
 * counted from a Monday: -6 is the Tuesday before it, 7.5 the noon of the Monday after it.
 */
#include <gmock/gmock.h>

#include "game/player/TimeManager.h"
#include "game/social/TeamEtc.h"
#include "localserver/Now.h"
#include "localserver/player/Players.h"
#include "localserver/social/TeamChest.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;

namespace {

constexpr double Day = 86400;

/// Five members of a team, on a server whose date is wrong for a while.
struct TeamChestClockTest : GameServerFixture {
    TeamChestClockTest() {
        // Day -10 lies before the week of the first fight, which starts on day -7, so all five are
        // members for the whole of it.
        GoTo(-10);
        int id = 0;
        for (const char* user : {"ann", "ben", "cem", "dora", "eve"})
            Files::Write(
                folder + "/" + user + ".json",
                Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", Json::Object{{"id", ++id}}}})
                    .Write());
        Players players(folder);
        Team& team = players.CreateTeam(1, Now());
        for (int other = 2; other <= id; ++other) players.Join(team, other, Now());
        team.type = TeamTypeEnum::TeamType_Closed;
        players.Save();
    }
    /// So many days after a Monday.
    void GoTo(double day) const { Time::Simulate(static_cast<int64_t>((monday + day * Day) * 1000)); }
    // False when the last reply is a ProcessError; the replies before it are not looked at.
    bool Ask(const char* user, const char* request) {
        const auto time = static_cast<double>(Time::UtcMilliseconds() + 1000);
        const Json replies = Send({RequestAt(time, request, {})}, "phone", user);
        return replies[replies.Size() - 1]["method"] != "ProcessError";
    }
    /// The levels of the chests that he opens: all that he can.
    std::vector<int> Open(const char* user) {
        std::vector<int> levels;
        Ask(user, "Login");
        // The chests are read before each request, as a granted request takes one away. Noted is
        // the level of the earliest week held until then, or 0 if the server grants a chest though
        // none was stored. The first refusal ends the loop.
        for (auto chests = ChestsOf(user); Ask(user, "ReceiveTeamPvpBonus"); chests = ChestsOf(user))
            levels.push_back(chests.empty() ? 0 : chests.begin()->second);
        return levels;
    }
    std::map<int, int> ChestsOf(const char* user) const {
        return Players(folder).FindUser(user)->Get<TeamEtc>().chests;
    }
    void Fight(std::initializer_list<const char*> users) const {
        Players players(folder);
        for (const char* user : users) {
            Player& player = *players.FindUser(user);
            TeamChest(*players.TeamOf(player)).Count(player, 12, Now());
        }
        players.Save();
    }

    const std::string folder = folders.root + "/players";
    double monday = TimeManager::GetUnixTimeStamp({2026, 5, 18}) - Day / 3;  // at the server
};

}  // namespace

TEST_F(TeamChestClockTest, AWrongDateNeitherTakesAChestNorGivesOneTwice) {
    using Levels = std::vector<int>;
    for (const std::vector<double>& ahead : {std::vector<double>{8}, {8, 29}}) {
        SCOPED_TRACE(testing::PrintToString(ahead));
        GoTo(-6);
        Fight({"ann", "ben", "cem", "dora", "eve"});
        GoTo(1);
        for (const char* user : {"ann", "ben", "cem", "dora"}) EXPECT_EQ(Open(user), Levels{3}) << user;
        // These 60 kills alone make level 3. With the 48 of day 2 they are 108, which makes level
        // 4.
        Fight({"ann", "ben", "cem", "dora", "eve"});

        for (const double day : ahead) {
            GoTo(day);
            Ask("ben", "Login");
            EXPECT_EQ(Open("cem").size(), 1u) << "for all he knows it is due";
            // She leaves once, at the first wrong date, when the team has only the 60 kills of day
            // 1 for this week.
            if (day == ahead.front()) EXPECT_TRUE(Ask("dora", "LeftTeam"));
            Fight({"ben", "cem"});
        }

        GoTo(2);
        EXPECT_EQ(Open("eve"), Levels{3}) << "that of last week";
        for (const char* user : {"ann", "ben", "cem", "dora"}) EXPECT_EQ(Open(user), Levels{}) << user;
        Fight({"ann", "ben", "cem", "eve"});

        GoTo(7.5);
        for (const char* user : {"ann", "ben", "eve"}) EXPECT_EQ(Open(user), Levels{4}) << user;
        EXPECT_EQ(Open("cem"), Levels{}) << "he has had it";
        EXPECT_EQ(Open("dora"), Levels{3}) << "she had left before the others fought on";
        Fight({"ann", "ben", "cem"});

        GoTo(15);
        for (const char* user : {"ann", "ben", "cem"}) EXPECT_EQ(Open(user).size(), 1u) << user;

        // Ten whole weeks later it is a Monday again, and even day -10 lies beyond the dates of
        // the first round. Dora, number 4, has to be let in again.
        monday += 70 * Day;
        GoTo(-10);
        Players players(folder);
        players.Join(*players.TeamOf(1), 4, Now());
        players.Save();
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}

TEST_F(TeamChestClockTest, WhoIsAwayAfterAWrongDateKeepsWhatHeHasEarnedSince) {
    GoTo(8);
    Fight({"ben"});
    // Sunday noon of the week in which he has just fought, so its chest is open.
    GoTo(13.5);
    EXPECT_EQ(Open("ben").size(), 1u);
    GoTo(2);
    Ask("ben", "Login");
    Fight({"ben"});
    // The one chest is that of the week of day 2. The week of day 8 gives none, as he opened its
    // chest on day 13.5.
    GoTo(16);
    EXPECT_EQ(Open("ben").size(), 1u) << "for as long as the date had been ahead";

    Fight({"ben"});
    GoTo(20);
    EXPECT_EQ(Open("ben").size(), 1u);
    // Once the date is wrong within the same week's fight, once it lies weeks back.
    for (const double wrong : {12, -20}) {
        GoTo(wrong);
        Ask("ben", "Login");
        GoTo(20.1);
        EXPECT_EQ(Open("ben").size(), 0u) << "he has had it before the date was wrong";
    }
}
