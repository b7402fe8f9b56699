/*
 * Builds teams from SampleTeam, adds chest or leaderboard data, hands them to the team managers
 * and opens the page. ShowChest covers the weekly chest at a chosen day, size and state, and
 * ShowTeams covers the list of best teams with the player's own among them. Both set the player
 * and the clock before the page opens, because the data is dated relative to Monday.
 */
#include "tests/pictures/TeamChestPages.h"

#include "engine/ui/Selection.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/PlayerBubble.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamLeaderboardManager.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonus.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/pages/Team_TeamInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/social/SampleTeam.h"

using namespace engine;

namespace {

// The name of sixteen W is about as wide as a name gets. TextRoom takes eight W in a row as a sign
// of text by players and doesn't complain about it.
const std::vector<Text> Names = {"SkyWolf77", "Marta_K",          "Kestrel",     "The_Great_Baron",
                                 "Lucky13",   "Zephyr",           "<b>Otto</b>", "RedTail",
                                 "GrayGoose", "WWWWWWWWWWWWWWWW", "Nika88",      "Wingnut"};
// In seconds, hence the factor 1000 wherever the server's clock is set.
const double Monday = TimeManager::GetUnixTimeStamp({2026, 12, 7});

/// Shows the chest so many days after the week's beginning, in which the last members have joined.
void ShowChest(double day, int members, int newMembers, int kills, bool isSettled = false) {
    // The player is number 4, or the last member of a smaller team. With four members and one
    // newcomer, the player is that newcomer.
    UserProfile::Inst()->id = std::min(members, 4);
    TimeManager::InstAC()->ResetServerTime((Monday + day * 86400) * 1000);
    // The week comes from the same moment as the clock, so the chest's date and number match the
    // day shown.
    const TeamChestWeek week = TeamPvpBonusDataMgr::Inst()->WeekAt(Monday + day * 86400);
    TeamPvpBonus chest;
    chest.teamDateFlag = week.monday;
    chest.teamStatusTag = isSettled ? 2 : 1;
    chest.teamBonusId = week.number;
    // A box is filled in only for a settled chest.
    if (isSettled) chest.boxId = 81, chest.boxLevel = 7;
    Json team = SampleTeam(7, members, 30, Names);
    Json::List all = team["TeamMembers"].Items();
    for (int i = 0; i < members; ++i) {
        // Kills fall evenly down the list: of 48, the first member has 48, the eleventh 48 * 20 /
        // 30 = 32. Multiplying first matters, as (30 - i) / 30 alone would be 0 for all but the
        // first. Newcomers get no kills but a joining time 25 hours into the week, so the day
        // shown must be later than that.
        if (i < members - newMembers)
            chest.teamMemberKills[i + 1] = kills * (30 - i) / 30;
        else
            all[i].Set("TeamEtc", Json(Json::Object{{"jt", Monday + 90000}}).ToText());
    }
    // The loop changed a copy of the list, so it has to be set back.
    team.Set("TeamMembers", all);
    team.Set("PvpBonus", WriteRecord(chest).ToText());
    TeamManager::UpdateTeamProfile(team);
    PageMgr::ShowPopTabPage("PopPage_Team", "Team_Chest");
}

void ShowTeams(int reward) {
    const SentRequests server;  // the sample answers in the server's place
    UserProfile::Inst()->id = 1;
    TimeManager::InstAC()->ResetServerTime(Monday * 1000);
    // Monday lies between these two days, so the season is running.
    SeasonRecordMgr::Inst()->LoadRecord(Json::Object{{"startAt", "2026-12-01"}, {"endAt", "2026-12-16"}});
    constexpr const char* Teams[] = {
        "Wolves", "The Silent Falcons of Ice", "WWWWWWWWWWWWWWWWWWWWWWWW", "Night shift", "Lucky 13",
        "Sharks"};
    Json::List teams;
    for (int i = 0; i < 12; ++i) {
        // Sizes fall from 30 members to 8 over the twelve teams.
        Json team = SampleTeam(i + 1, 30 - 2 * i, 30, Names);
        team.Set("TeamName", Teams[i % 6]);
        // Two digits from 1 to 9, neither ever 0: i = 4 gives 5 and 1 + 16 % 9 = 8, so "58".
        team.Set("TeamAvatar", Format("{0}{1}", 1 + i % 9, 1 + i * 4 % 9));
        team.Set("TeamType", i % 3);
        team.Set("Rank", i + 1);
        teams.push_back(team);
    }
    // The player's own team is the fourth in the list, and the reward goes to its first member.
    Json own = teams[3];
    Json::List members = own["TeamMembers"].Items();
    members[0].Set("R", reward);
    own.Set("TeamMembers", members);
    TeamManager::UpdateTeamProfile(own);
    PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_TopTeams");
    // The page is already open when the list arrives, as with an answer from the server.
    TeamLeaderboardManager::Inst()->UpdateLeaderboard(Json::Object{{"TopTeams", teams}});
}

}  // namespace

std::vector<Sample> TeamChestPages() {
    return {
        {"Team_Chest", [] { ShowChest(3.5, 30, 4, 48); }},
        {"Team_Chest-full", [] { ShowChest(4.2, 30, 0, 150); }},
        {"Team_Chest-new", [] { ShowChest(1.5, 4, 1, 9); }},
        {"Team_Chest-ready", [] { ShowChest(6.5, 12, 2, 40, true); }},
        {"Team_Chest-over", [] { ShowChest(6.5, 1, 0, 0, true); }},
        {"Team_Chest-alone", [] { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Chest"); }},
        {"ConfirmPage-team",
         [] {
             // A team of one, so the player who taps exit is its last member.
             ShowChest(3.5, 1, 0, 48);
             TeamManager::ShowMyTeam();
             dynamic_cast<Team_TeamInfo&>(*PageMgr::GetPage("Team_MyTeamInfo")).OnTapExit();
         }},
        {"PlayerBubble",
         [] {
             // A bare row is selected before the bubble opens, in place of one from a real list.
             auto* row = Rectangle::Create("Row", PageMgr::UIParent());
             row->SetSizeDelta({1040, 92});
             row->SetAnchoredPosition({250, 120});
             Selection::Set(row->Object());
             PageMgr::ShowPopPage<PlayerBubble>(3, "WWWWWWWWWWWWWWWW", 7);
         }},
        {"Leaderboard_TopTeams", [] { ShowTeams(0); }},
        {"Leaderboard_TopTeams-reward", [] { ShowTeams(40); }},
    };
}
