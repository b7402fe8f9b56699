/*
 * Follows how computer-played rivals live in teams: they let a player in, greet him, join teams he
 * founds and take over or hand back the lead. Requests go through Ask, but rivals act only when
 * Wait moves the clock and calls RivalLife::GoOn on the stored players. The tests then load the
 * players again to see the outcome. Rivals have negative ids, which is how Said and the check of
 * the commander tell them from people.
 */
#include "localserver/social/RivalLife.h"

#include <gmock/gmock.h>

#include "localserver/chat/Conversations.h"
#include "tests/game/social/TeamsOnServer.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct RivalLifeTest : TeamsOnServer {
    /// Lets time pass, and looks at Ann's rivals as often as it says.
    void Wait(double seconds, int looks = 1) {
        for (int i = 0; i < looks; ++i) {
            // The time is split evenly among the looks: a day in 40 looks makes steps of 2,160
            // seconds.
            Time::Simulate(Time::UtcMilliseconds() + static_cast<int64_t>(seconds * 1000 / looks));
            Players players(home);
            RivalLife::GoOn(players, 1);
            players.Save();
        }
    }
    /// What rivals have said in the team's chat since the test began, with the times.
    std::vector<std::string> Said(int teamId) {
        std::vector<std::string> said;
        for (const auto& each : Conversations::Of(home)[Players(home).FindTeam(teamId)->conversation].Texts())
            if (each.sender < 0 && each.time > start)
                said.push_back(each.Id().Str() + " " + each.message["_lctext"].ToText());
        return said;
    }

    // Starts as the common folder; the last test moves it elsewhere, so Wait and Said must use
    // this one.
    std::string home = folder;
    // In milliseconds, like the times of the messages; Join takes seconds.
    const double start = static_cast<double>(Time::UtcMilliseconds());
};

constexpr int EarlyBirds = 54733, StormPetrels = 49877;

}  // namespace

TEST_F(RivalLifeTest, TheyLetAPlayerInAndGreetHim) {
    EXPECT_EQ(Ask("ann", "RequestJoinTeam", {EarlyBirds, ""}), "RequestJoinTeamSuccess");
    EXPECT_FALSE(Players(folder).TeamOf(1)) << "a person needs a moment";
    Wait(60);
    EXPECT_EQ(Players(folder).TeamIdOf(1), EarlyBirds);
    Wait(30);
    EXPECT_THAT(Said(EarlyBirds), Contains(HasSubstr("ann")));
    Ask("ann", "LeftTeam");
    Wait(60);
    EXPECT_FALSE(Players(folder).TeamOf(1));
}

TEST_F(RivalLifeTest, WhoFoundsATeamIsNotAloneForLong) {
    const int team = Found();
    Wait(60);
    ASSERT_EQ(Players(folder).FindTeam(team)->members.size(), 2u);
    EXPECT_THAT(Said(team), ElementsAre(HasSubstr("Introduction"))) << "he has not been there before";
    Wait(3 * 86400, 40);
    EXPECT_GT(Players(folder).FindTeam(team)->members.size(), 3u);
    // A rival takes over the lead when she goes, as the negative id shows.
    EXPECT_EQ(Ask("ann", "LeftTeam"), "LeftTeamAndChangeCommanderSuccess");
    EXPECT_LT(Players(folder).FindTeam(team)->Commander(), 0);
    Ask("ann", "RequestJoinTeam", {team, ""});
    Wait(60);
    EXPECT_EQ(Players(folder).FindTeam(team)->Commander(), 1) << "nobody else can lead it";
}

TEST_F(RivalLifeTest, WhoFoundsManyTeamsFindsMembersForEach) {
    for (int i = 0; i < 15; ++i) {
        Players players(folder);
        const int team = players.CreateTeam(1, static_cast<double>(Time::UtcMilliseconds()) / 1000).id;
        players.Save();
        Wait(60);
        EXPECT_EQ(Players(folder).FindTeam(team)->members.size(), 2u) << i;
        // She leaves, but the rival who joined stays behind, so each new team needs another one to
        // come.
        Ask("ann", "LeftTeam");
    }
}

TEST_F(RivalLifeTest, TheyLiveTheSameHoweverOftenSomebodyLooks) {
    std::vector<std::string> often;
    for (const int looks : {40, 1}) {
        Time::Simulate(static_cast<int64_t>(start));
        // The path grows with each run, so the second run does not find what the first one left.
        // The clock is set back as well, and both begin alike.
        home += "/other";
        Players players(home);
        players.FindTeam(StormPetrels)->Join(1, start / 1000);
        players.Save();
        Wait(86400, looks);
        if (looks > 1) often = Said(StormPetrels);
    }
    // Makes sure there is something to compare, since two empty lists would be equal too.
    EXPECT_GT(often.size(), 3u);
    EXPECT_EQ(Said(StormPetrels), often);
}
