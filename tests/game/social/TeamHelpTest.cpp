/*
 * Lets members ask each other for blueprints and share out gifts, by requests to the server. Ask
 * returns the method of the answer, whose values are then in last and profile. The helpers load
 * the saved players on each call, so a test can compare what the server has stored with what it
 * has told the game. Whatever a test changes by itself has to be saved before the next Ask.
 */
#include <gmock/gmock.h>

#include "tests/game/social/TeamsOnServer.h"

using namespace engine;

namespace {

/// Ann's team, in which Ben and Cem have been for an hour. All three have the plane C01 and five blueprints.
struct TeamHelpTest : TeamsOnServer {
    TeamHelpTest() {
        team = Found();
        for (const char* user : {"ben", "cem"}) Ask(user, "RequestJoinTeam", {team, ""});
        // Loaded only after the requests of Ben and Cem, so that the state saved below has them in
        // the team.
        Players players(folder);
        for (const int id : {1, 2, 3}) {
            players.Find(id)->Set("OwnerPlanes", Json::List{"C01"});
            players.Find(id)->Set("Blueprint", "C01", 5);
        }
        players.Save();
        Wait(3600);
    }

    static void Wait(int seconds) { Time::Simulate(Time::UtcMilliseconds() + seconds * 1000); }
    int Blueprints(int id) const { return Players(folder).Find(id)->Number("Blueprint", "C01", 0); }
    int Gold(int id) const { return Players(folder).Find(id)->Number("Gold"); }
    // Null as long as the member has not asked. The id has to be that of a member, as at() throws
    // for others.
    Json Wish(int id) const { return Players(folder).FindTeam(team)->members.at(id).asked; }
    Json Given(int id) const { return Players(folder).FindTeam(team)->members.at(id).given; }
    // Reads the wish anew, because a Donation has to carry the "rt" of the wish that it answers;
    // with another value it is refused.
    Text Give(const char* user, int askerId) {
        return Ask(user, "Donation", {"C01", askerId, Wish(askerId)["rt"]});
    }

    int team = 0;
};

}  // namespace

TEST_F(TeamHelpTest, WhoAsksGetsBlueprintsUntilHeHasAll) {
    const int gold = Gold(2);
    EXPECT_EQ(Ask("ann", "DonationRequest", {"C01"}), "DonationRequestSuccess");
    EXPECT_EQ(Wish(1)["lt"], 6);
    EXPECT_EQ(Give("ben", 1), "DonationSuccess");
    EXPECT_EQ(last["DonatePlaneCode"], "C01");
    EXPECT_EQ(profile["Blueprint"], R"({"C01":4})");
    EXPECT_EQ(Blueprints(1), 6);
    EXPECT_EQ(Gold(2), gold + 30);
    EXPECT_EQ(Wish(1)["rn"], 1);

    Players players(folder);
    // With "rn" at 5, Ben's next gift still arrives and Ann has 7 blueprints. Cem's comes after it
    // and changes nothing for her.
    players.FindTeam(team)->members.at(1).asked.Set("rn", 5);
    players.Save();
    Give("ben", 1);
    EXPECT_EQ(Give("cem", 1), "DonationSuccess") << "Ben was faster, which is nobody's fault";
    EXPECT_TRUE(last["DonatePlaneCode"].IsNull());
    EXPECT_EQ(profile["Blueprint"], R"({"C01":5})") << "his game has taken one away";
    EXPECT_EQ(Blueprints(1), 7);
    EXPECT_TRUE(Given(3).IsNull());
}

/// By a changed game: the pages offer none of it.
TEST_F(TeamHelpTest, NobodyGetsOrGivesMoreThanTheRulesAllow) {
    Ask("ann", "DonationRequest", {"C01"});
    const Json wish = Wish(1);
    // Each row breaks a rule: asking twice, for a plane one does not have or from outside the
    // team; giving to oneself, from outside, another plane than the one asked for, with a wrong
    // "rt", or to somebody who has not asked or is no member.
    const std::tuple<const char*, const char*, Json::List> deeds[] = {
        {"ann", "DonationRequest", {"C01"}},         {"ben", "DonationRequest", {"C02"}},
        {"ben", "DonationRequest", {"C99"}},         {"dora", "DonationRequest", {"C01"}},
        {"ann", "Donation", {"C01", 1, wish["rt"]}}, {"dora", "Donation", {"C01", 1, wish["rt"]}},
        {"ben", "Donation", {"C02", 1, wish["rt"]}}, {"ben", "Donation", {"C01", 1, 5}},
        {"ben", "Donation", {"C01", 3, wish["rt"]}}, {"ben", "Donation", {"C01", 4, wish["rt"]}}};
    for (const auto& [user, request, values] : deeds) {
        Ask(user, request, values);
        EXPECT_EQ(Wish(1), wish) << user << " " << request;
        EXPECT_TRUE(Wish(2).IsNull() && Given(1).IsNull() && Given(2).IsNull()) << user << " " << request;
    }

    Ask("ann", "LeftTeam");
    Ask("ann", "RequestJoinTeam", {team, ""});
    Wait(3600);
    EXPECT_EQ(Wish(1)["rt"], wish["rt"]);
    Ask("ann", "DonationRequest", {"C01"});
    EXPECT_EQ(Wish(1)["rt"], wish["rt"]) << "leaving the team does not shorten the wait";
}

TEST_F(TeamHelpTest, WhatAMemberHasBoughtForTheTeamIsSharedOut) {
    Players players(folder);
    // A gift waits in the buyer's profile: Ann's reaches the team with her next request, Dora's
    // when she joins.
    for (const int id : {1, 4})
        players.Find(id)->Set("TeamGifts", Json::List{Json::Object{{"diamonds", 20}, {"packets", 2}}});
    players.Save();
    Ask("ann", "UpdateUserProfile");
    const Json gifts = profile["Team"]["TeamGift"];
    ASSERT_EQ(gifts.Size(), 1u);
    const Json gift = gifts[0]["id"];
    EXPECT_EQ(gifts[0]["TA"], "ann");

    EXPECT_EQ(Ask("ben", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftSuccess");
    // 20 diamonds in 2 packets are 10 for each who takes one.
    EXPECT_EQ(profile["Diamond"], 2010);
    EXPECT_EQ(Ask("ben", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftFailed");
    EXPECT_EQ(last["State"], 2);
    Ask("dora", "RequestJoinTeam", {team, ""});
    EXPECT_EQ(profile["Team"]["TeamGift"].Size(), 2u) << "hers waited until she had a team";
    // One packet is still left here, so neither Ann, who gave it, nor Dora is refused for want of
    // packets.
    EXPECT_EQ(Ask("ann", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftFailed");
    EXPECT_EQ(Ask("dora", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftFailed") << "she came after it";
    EXPECT_EQ(Ask("cem", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftSuccess");
    EXPECT_EQ(Ask("dora", "ReceiveTeamGift", {gift}), "ReceiveTeamGiftFailed");
    // State 1 says that all packets are gone, while the 2 above went to Ben, who had already taken
    // his.
    EXPECT_EQ(last["State"], 1);
    // Ann was a member when this gift came and has not taken from it, so its age of a day is what
    // rules it out.
    const int hers = Players(folder).FindTeam(team)->gifts.back().id;
    Wait(86400);
    EXPECT_EQ(Ask("ann", "ReceiveTeamGift", {hers}), "ReceiveTeamGiftFailed");
}
