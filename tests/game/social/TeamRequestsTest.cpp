/*
 * Plays the server's team requests through as whole stories, against player and team files in the
 * test's own folder. Requests go through Ask of the base fixture, which leaves the server's words
 * in profile and last; what was really kept is checked by opening a fresh Players on the folder.
 * Where a test changes the files itself, it has to call Save before the next request can see the
 * change. The numbers 1 to 4 among the values and in the title maps are Ann, Ben, Cem and Dora.
 */
#include "localserver/social/TeamRequests.h"

#include <gmock/gmock.h>

#include "game/social/TeamPvpBonusDataMgr.h"
#include "localserver/Now.h"
#include "localserver/social/TeamChest.h"
#include "tests/game/social/TeamsOnServer.h"

using namespace engine;
using testing::AllOf;
using testing::Contains;
using testing::Not;
using testing::SizeIs;

namespace {

struct TeamRequestsTest : TeamsOnServer {
    /// The team's members have earned its weekly chest, and 30 diamonds each for the last season.
    void Win(int teamId) const {
        const double end = TeamPvpBonusDataMgr::Inst()->WeekAt(Now()).end;
        // The clock goes one second past the end of the current week, so that the chest below is
        // opened after it. Now and end are in seconds, Simulate takes milliseconds, and max keeps
        // the clock from going back.
        Time::Simulate(static_cast<int64_t>(std::max(Now(), end + 1) * 1000));
        Players players(folder);
        Team& team = *players.FindTeam(teamId);
        team.chest = TeamChest::At(team, Now());
        for (auto& [id, member] : team.members) {
            // Joined at 0, every member was there long before the week began.
            member.joined = 0;
            member.reward = 30;
            team.chest.teamMemberKills[id] = 40;
        }
        team.chest.boxId = TeamPvpBonus::ChestId, team.chest.boxLevel = 2;
        players.Save();
    }
};
using Titles = std::map<int, int>;
constexpr int RivalsTeam = 49877;

}  // namespace

TEST_F(TeamRequestsTest, ATeamIsFoundedJoinedLedAndLeft) {
    const int team = Found();
    // Founding costs 1,000 of the 100,000 gold with which each player starts.
    EXPECT_EQ(profile["Gold"], 99'000);
    EXPECT_EQ(Ask("ben", "SearchTeam", {"Tag", Players(folder).FindTeam(team)->Tag(), 0, 0, 30, 1}),
              "UpdateSearchTeamResult");
    EXPECT_EQ(last["Teams"][0]["id"], team);
    EXPECT_EQ(Ask("ben", "RequestJoinTeam", {team, ""}), "JoinTeamSuccess");
    EXPECT_EQ(profile["Team"]["TeamMembers"].Size(), 2u);
    EXPECT_EQ(Ask("cem", "RequestJoinTeam", {team, ""}), "JoinTeamSuccess");

    // Title 1 is a plain member, 2 a deputy and 3 the commander. Ann gives hers to Ben and becomes
    // deputy by the same request.
    EXPECT_EQ(Ask("ann", "ChangeTeamMemberTitle", {2, 3}), "ChangeTeamMemberTitleSuccess");
    EXPECT_EQ(Titles(team), (::Titles{{1, 2}, {2, 3}, {3, 1}})) << "a team has one commander";
    EXPECT_EQ(Ask("ben", "UpdateTeamScaleWithNum", {20}), "UpdateTeamScaleSuccess");
    // Ben has founded nothing, so he still had 100,000 gold; the larger team costs 10,000. Asking
    // for the same size again is refused with a number instead of a reply's name.
    EXPECT_EQ(profile["Gold"], 90'000);
    EXPECT_EQ(Ask("ben", "UpdateTeamScaleWithNum", {20}), "-32525");

    // When the commander leaves, the deputy follows him: Ann goes from 2 back to 3, and Cem stays
    // at 1.
    EXPECT_EQ(Ask("ben", "LeftTeam"), "LeftTeamAndChangeCommanderSuccess");
    EXPECT_EQ(profile["Team"]["id"], 0);
    EXPECT_EQ(Titles(team), (::Titles{{1, 3}, {3, 1}}));
    EXPECT_EQ(Ask("ann", "KickoutTeamPlayer", {3}), "KickoutTeamPlayerSuccess");
    EXPECT_EQ(Ask("cem", "RequestJoinTeam", {team, ""}), "JoinTeamFailed_4");
    // Ann is the last one, so her leaving ends the team and its file has to go too.
    EXPECT_EQ(Ask("ann", "LeftTeam"), "DismissTeamSuccess");
    EXPECT_FALSE(Files::Exists(folder + "/teams/" + std::to_string(team) + ".json"));
}

TEST_F(TeamRequestsTest, WhoWasThrownOutMayComeBackInTimeThoughTheServersDateWasWrong) {
    const int team = Found();
    Ask("ben", "RequestJoinTeam", {team, ""});
    Ask("ann", "KickoutTeamPlayer", {2});
    EXPECT_EQ(Ask("ben", "RequestJoinTeam", {team, ""}), "JoinTeamFailed_4");
    // One second more than BarredFor is enough: the bar runs out by the clock, and nobody has to
    // lift it.
    Time::Simulate(static_cast<int64_t>((Now() + Team::BarredFor + 1) * 1000));  // the date is set right
    EXPECT_EQ(Ask("ben", "RequestJoinTeam", {team, ""}), "JoinTeamSuccess");
}

TEST_F(TeamRequestsTest, AFriendFollowsTheCommanderBeforeAnyRival) {
    const int id = Found();
    Ask("ben", "RequestJoinTeam", {id, ""});
    {
        Players players(folder);
        Team& team = *players.FindTeam(id);
        // The rival -40 is put straight into the files and gets a higher title than Ben. If the
        // title alone decided, he would become commander.
        players.Join(team, -40, 0);
        team.GiveTitle(-40, TeamTitleEnum::TITLE_DEPUTYCOMMANDER);
        players.Save();
    }
    Ask("ann", "LeftTeam");
    EXPECT_EQ(Titles(id).at(2), 3);
    EXPECT_EQ(Titles(id).at(-40), 2);
}

TEST_F(TeamRequestsTest, WhoWantsToJoinWaitsForAnAnswer) {
    const int team = Found(TeamTypeEnum::TeamType_Verify);
    for (const char* user : {"ben", "cem", "dora"})
        EXPECT_EQ(Ask(user, "RequestJoinTeam", {team, ""}), "RequestJoinTeamSuccess");
    // PendingList is JSON packed into a text, so it is parsed a second time. Three have asked by
    // now, yet Dora's answer holds one entry.
    EXPECT_EQ(Json::Parse(last["RequestTeam"]["PendingList"].ToText())->Size(), 1u)
        << "he does not see the others";
    // The first value is the decision, 1 to accept and 0 to refuse; the second is the id of the
    // player who asked.
    EXPECT_EQ(Ask("ann", "HandleRequestJoinTeam", {1, 2, "ben"}), "AgreeJoinTeamSuccess");
    // A request can be answered once. The late refusal does not put Ben out again, as the titles
    // at the end show.
    EXPECT_EQ(Ask("ann", "HandleRequestJoinTeam", {0, 2, "ben"}), "AgreeJoinTeamFailedForProcessed");
    EXPECT_EQ(Ask("ann", "HandleRequestJoinTeam", {0, 3, "cem"}), "RefuseJoinTeamSuccess");
    // Dora's request to Ann is still open when she enters another team, so Ann's consent comes too
    // late and must not put her into two teams.
    EXPECT_EQ(Ask("dora", "RequestJoinTeam", {RivalsTeam, ""}), "JoinTeamSuccess");
    EXPECT_EQ(Ask("ann", "HandleRequestJoinTeam", {1, 4, "dora"}), "AgreeJoinTeamFailedForJoinOtherTeam");
    EXPECT_EQ(Titles(team), (::Titles{{1, 3}, {2, 1}}));
}

/// By a changed game: the pages offer none of it.
TEST_F(TeamRequestsTest, NobodyDoesWhatHisTitleForbids) {
    const int team = Found();
    for (const char* user : {"ben", "cem"}) Ask(user, "RequestJoinTeam", {team, ""});
    // With Ben as deputy the deeds cover every rank: Ann commands, Cem is a plain member and Dora
    // is in no team.
    Ask("ann", "ChangeTeamMemberTitle", {2, 2});
    // The whole team is written out, so that a deed which changes only a part of it before being
    // refused is noticed as well.
    const Json before = WriteRecord(*Players(folder).FindTeam(team));
    // Ben may not throw out or lower the commander, raise Cem to his own rank or himself above it.
    // Ann may not lower herself, and 0 and 9 are no titles to give. Dora's last two deeds would
    // found a team with the conversation of Ann's team, and with "world".
    const std::tuple<const char*, const char*, Json::List> deeds[] = {
        {"ben", "KickoutTeamPlayer", {1}},
        {"ben", "ChangeTeamMemberTitle", {3, 2}},
        {"ben", "ChangeTeamMemberTitle", {1, 1}},
        {"ben", "ChangeTeamMemberTitle", {2, 3}},
        {"ann", "ChangeTeamMemberTitle", {1, 1}},
        {"ann", "ChangeTeamMemberTitle", {3, 0}},
        {"ann", "ChangeTeamMemberTitle", {3, 9}},
        {"cem", "KickoutTeamPlayer", {2}},
        {"cem", "EditTeam", {"11", 0, 0, ""}},
        {"cem", "UpdateTeamScaleWithNum", {20}},
        {"ann", "UpdateTeamScaleWithNum", {30}},
        {"ann", "EditTeam", {"11", 7, 0, ""}},
        {"ann", "EditTeam", {"../", 0, 0, ""}},
        {"ann", "EditTeam", {"11", 0, -1, ""}},
        {"dora", "KickoutTeamPlayer", {1}},
        {"dora", "EditTeam", {"11", 0, 0, ""}},
        {"dora", "HandleRequestJoinTeam", {1, 4}},
        {"ann", "RequestJoinTeam", {RivalsTeam, ""}},
        {"dora", "CreateTeamWithConvId", {"Storks", "11", 0, 0, "", "team-1-7"}},
        {"dora", "CreateTeamWithConvId", {"Storks", "11", 0, 0, "", "world"}}};
    for (const auto& [user, request, values] : deeds) {
        Ask(user, request, values);
        EXPECT_EQ(WriteRecord(*Players(folder).FindTeam(team)), before) << user << " " << request;
    }
    // A team founded by Dora would leave the record of Ann's team as it was, so the loop above
    // could not notice it.
    EXPECT_FALSE(Players(folder).TeamOf(4));
    EXPECT_EQ(Ask("dora", "GetTeamInfo", {team}), "GetTeamInfoSuccess");
    EXPECT_TRUE(last["ConvId"].IsNull()) << "strangers don't hear where a team talks";
}

TEST_F(TeamRequestsTest, ALonePlayerFindsTeamsThatLetHimIn) {
    EXPECT_EQ(Ask("ann", "GetCanJoinedTeams"), "UpdateCanJoinedTeamsResult");
    const Json found = last["Teams"];
    EXPECT_GE(found.Size(), 6u);
    EXPECT_EQ(Ask("ann", "RequestJoinTeam", {RivalsTeam, ""}), "JoinTeamSuccess");
    // This refers into profile, which the next request overwrites, so it has to be read before
    // another Ask.
    const Json& members = profile["Team"]["TeamMembers"];
    EXPECT_GT(members.Size(), 3u);
    EXPECT_FALSE(members[0]["UserAlias"].ToText().IsEmpty());
}

TEST_F(TeamRequestsTest, WhatASaveHasBegunIsFinished) {
    // Every call opens the folder anew, because opening is what finishes a broken save. The
    // players object below would only show what it holds in memory.
    const auto gold = [this](int id) { return Players(folder).Find(id)->Number("Gold"); };
    Players players(folder);
    for (const int id : {1, 2}) players.Find(id)->Set("Gold", 7);
    players.CreateTeam(1, 100);
    // A folder that is not empty stands where Ben's new file has to be written, which makes Save
    // throw.
    Files::MakeFolder(folder + "/ben.json.new/in the way");
    EXPECT_ANY_THROW(players.Save());
    // The obstacle has to go before the folder is opened again, or finishing the save would run
    // into it too.
    Files::Delete(folder + "/ben.json.new");
    EXPECT_EQ(gold(1), 7);
    EXPECT_EQ(gold(2), 7);
    EXPECT_TRUE(Players(folder).TeamOf(1));
}

TEST_F(TeamRequestsTest, WhatATeamHasWonIsPaidOnce) {
    const int id = Found();
    Win(id);
    // The empty answer means that nothing came besides the profile, and the profile now holds the
    // chest's content.
    EXPECT_EQ(Ask("ann", "ReceiveTeamPvpBonus"), "");
    EXPECT_TRUE(profile.Contains("TempChestContent"));
    EXPECT_EQ(Ask("ann", "ReceiveTeamPvpBonus"), "TeamChestGone");
    EXPECT_EQ(Ask("ben", "ReceiveTeamPvpBonus"), "NotInTeamAnyMore");

    EXPECT_EQ(Ask("ann", "ReceiveTeamSeasonReward"), "ReceiveTeamSeasonRewardSuccess");
    EXPECT_EQ(last["RewardCount"], 30);
    // A second request for the season's reward is no error; there is just nothing more to tell.
    EXPECT_EQ(Ask("ann", "ReceiveTeamSeasonReward"), "");

    EXPECT_EQ(Ask("ben", "GetTopTeamsLeaderboard"), "UpdateTopTeamLeaderboardResult");
    const Json::List& teams = last["TopTeams"].Items();
    EXPECT_EQ(teams.back()["id"], id) << "all rivals have more medals";
    // Ranks count from 1, so the last team's rank equals the number of teams.
    EXPECT_EQ(teams.back()["Rank"], teams.size());
    EXPECT_GT(teams[0]["TeamPoint"].Number(), teams[1]["TeamPoint"].Number());
}

TEST_F(TeamRequestsTest, WhoLeavesTakesAlongWhatHeHasWon) {
    const int id = Found();
    for (const char* user : {"ben", "cem"}) Ask(user, "RequestJoinTeam", {id, ""});
    Win(id);
    // Cem opens his chest while he is still a member, Ann and Ben do not. Only those two may get
    // one after the team has ended.
    Ask("cem", "ReceiveTeamPvpBonus");
    for (const int other : {2, 3}) Ask("ann", "KickoutTeamPlayer", {other});
    EXPECT_EQ(Ask("cem", "ReceiveTeamPvpBonus"), "NotInTeamAnyMore") << "he has had his chest";
    EXPECT_EQ(Ask("ann", "LeftTeam"), "DismissTeamSuccess") << "the team ends with its chest unopened";
    for (const char* user : {"ann", "ben"}) {
        EXPECT_EQ(Ask(user, "ReceiveTeamPvpBonus"), "") << user;
        EXPECT_TRUE(profile.Contains("TempChestContent")) << user;
        // 2,000 diamonds from the start and 30 for the season make 2,030; the check sets just a
        // lower bound.
        EXPECT_GE(Players(folder).FindUser(user)->Number("Diamond"), 2030) << user;
        EXPECT_EQ(Ask(user, "ReceiveTeamPvpBonus"), "NotInTeamAnyMore") << user;
    }
}
