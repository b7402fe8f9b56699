/*
 * Checks that computer-played team mates give blueprints to a player and ask her for those she can
 * spare. The state lives in files under folder: each step loads Players, changes it and saves it,
 * and nothing passes between steps except through those files and the simulated clock. Wait moves
 * the clock and then lets the rivals catch up.
 */
#include "localserver/social/RivalHelp.h"

#include <gmock/gmock.h>

#include "tests/game/social/TeamsOnServer.h"

using namespace engine;

namespace {

constexpr int StormPetrels = 49877;

/// Ann is in a team of eight rivals. She has the plane C01, and more blueprints of C02 than she needs.
struct RivalHelpTest : TeamsOnServer {
    RivalHelpTest() {
        Players players(folder);
        Player& ann = *players.Find(1);
        ann.Set("OwnerPlanes", Json::List{"C01", "C02", "B01"});
        ann.Set("Blueprint", Json::Object{{"C01", 0}, {"C02", 40}, {"B01", 40}});  // her league gives no B01
        // Has to come before the waiting below, which loads the players anew from the folder.
        players.Save();
        Ask("ann", "RequestJoinTeam", {StormPetrels, ""});
        Wait(3600);
    }
    void Wait(double seconds) {
        Time::Simulate(Time::UtcMilliseconds() + static_cast<int64_t>(seconds * 1000));
        Players players(folder);
        RivalLife::GoOn(players, 1);
        // Without this, whatever the rivals did would be lost at the next load.
        players.Save();
    }
    int Blueprints() const { return Players(folder).Find(1)->Number("Blueprint", "C01", 0); }
};

}  // namespace

TEST_F(RivalHelpTest, TheyGiveAPlayerWhatHeAsksForOverTheDay) {
    EXPECT_EQ(Ask("ann", "DonationRequest", {"C01"}), "DonationRequestSuccess");
    Wait(100);
    const int soon = Blueprints();
    EXPECT_GE(soon, 1) << "somebody is there";
    EXPECT_LE(soon, 2);
    // She started with none, so after 28,900 seconds in all exactly six have been given.
    Wait(8 * 3600);
    EXPECT_EQ(Blueprints(), 6);
}

TEST_F(RivalHelpTest, TheyAskForWhatAPlayerCanSpare) {
    int wishes = 0;
    for (int day = 0; day < 3; ++day) {
        Wait(86400);
        Players players(folder);
        for (const auto& [memberId, member] : players.FindTeam(StormPetrels)->members) {
            if (member.asked.IsNull()) continue;
            // Counts open wishes on each of three days, so one member may count more than once.
            ++wishes;
            EXPECT_EQ(member.asked["pcode"], "C02");
        }
    }
    EXPECT_GE(wishes, 6);
}
