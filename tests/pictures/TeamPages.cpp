/*
 * Puts the player into a team or outside of one, supplies teams, search results or gifts, and
 * opens the page that shows them. BeMember and BeAlone set up the player and come before the page
 * in the samples that use them. Team makes the richly filled team that most of the helpers share.
 * Where results would come from the server, the page opens first and the sample then delivers
 * them.
 */
#include "tests/pictures/TeamPages.h"

#include "engine/data/Format.h"
#include "engine/ui/Selection.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamSearchResultManager.h"
#include "game/social/pages/PopPage_TeamGiftInfo.h"
#include "game/social/pages/Team_Create.h"
#include "game/social/pages/Team_EditAvatar.h"
#include "game/social/pages/Team_Search.h"
#include "game/social/pages/Team_TeamInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/social/SampleTeam.h"

using namespace engine;

namespace {

// An ordinary member, since number 1 commands. ShowGifts relies on this number too: a gift taken
// by "[2]" is one that the player has taken.
constexpr int Player = 2;
// One name contains marks, so a label that interprets marks in names would show it in bold.
const std::vector<Text> Names = {"SkyWolf77", "Marta_K",          "Kestrel",     "The_Great_Baron",
                                 "Lucky13",   "Zephyr",           "<b>Otto</b>", "RedTail",
                                 "GrayGoose", "WWWWWWWWWWWWWWWW", "Nika88",      "Wingnut"};

// Type and requirement follow from the id, so teams in a list differ: team 7 gets type 1 and
// requires 400 * 3 = 1200, while team 8 gets type 2 and requires 0.
Json Team(int id, const Text& name, const Text& emblem, int members, int places) {
    Json team = SampleTeam(id, members, places, Names);
    team.Set("TeamName", name);
    team.Set("TeamAvatar", emblem);
    team.Set("TeamType", id % 3);
    team.Set("TeamRequire", 400 * (id % 4));
    // Long enough to need several lines in most places.
    team.Set(
        "TeamDesc",
        "We fly every evening from eight to ten, help each other with blueprints and never leave a wing man "
        "behind.");
    // The applicants' ids lie above those of the largest team here, 30 members. Their times are
    // out of order, and the last one has no avatar.
    team.Set("PendingList", R"({"31": {"name": "Otto", "time": 5, "medal": 320, "avatar": "12"},
                                "32": {"name": "WWWWWWWWWWWWWWWW", "time": 9, "medal": 5400, "avatar": "30"},
                                "33": {"name": "Nika88", "time": 7, "medal": 40, "avatar": ""}})");
    return team;
}

/// Makes the player a member; number 1 is the commander.
void BeMember(int player, int members = 30, int places = 30) {
    UserProfile::Inst()->id = player;
    UserProfile::Inst()->SetLevel(20);
    UserProfile::Inst()->SetGold(20000);
    // Milliseconds again, so 1797200000 in seconds. The gifts in ShowGifts are dated roughly
    // 10,000 seconds before this.
    TimeManager::InstAC()->ResetServerTime(1.7972e12);
    TeamManager::UpdateTeamProfile(Team(7, "The Silent Falcons of Ice", "64", members, places));
}

// Number 99 belongs to no sample team. This loads no team and removes none, so it doesn't undo an
// earlier BeMember.
void BeAlone(int gold = 20000) {
    UserProfile::Inst()->id = 99;
    UserProfile::Inst()->SetLevel(20);
    UserProfile::Inst()->SetGold(gold);
}

void ShowOther(const char* frame) {
    BeAlone();
    // The team goes to the pool for other teams and not to TeamManager, so the player stays
    // without one. Its id must equal the 8 passed to the page.
    TeamInfoPool::Inst()->Load(Team(8, "Wolves", "95", 12, 20));
    PageMgr::ShowPopTabPage(frame, "Team_OtherTeamInfo", PageMgr::ParamOf<Team_TeamInfo>(8));
}

void ShowFound(int count) {
    const SentRequests server;  // the sample answers in the server's place
    BeAlone();
    PageMgr::ShowPopTabPage("PopPage_Team", "Team_Search");
    constexpr const char* Teams[] = {
        "Wolves", "The Silent Falcons of Ice", "WWWWWWWWWWWWWWWWWWWWWWWW", "Night shift", "Lucky 13",
        "Sharks"};
    Json::List teams;
    // Team sizes grow from 3 of 20 places. Up to 18 teams fit this way, as the eighteenth has 3 +
    // 17 = 20 members. A count of 0 delivers an empty result.
    for (int i = 0; i < count; ++i)
        teams.push_back(Team(i + 1, Teams[i % 6], Format("{0}{1}", 1 + i % 9, 1 + i * 4 % 9), 3 + i, 20));
    TeamSearchResultManager::Inst()->UpdateCanJoinedTeamsResult(Json::Object{{"Teams", teams}});
}

void ShowGifts() {
    // Sets the player and the clock. The team it loads is replaced below by a smaller one with the
    // same id, 7, that holds the gifts.
    BeMember(Player);
    // The id also shifts the time by seconds, so a higher id means a later gift, and makes "V"
    // alternate between 0 and 1. The takers are a list in JSON text.
    const auto gift = [](int id, const char* buyer, int left, const char* takenBy) {
        return Json::Object{{"id", id}, {"TId", id},  {"TA", buyer},          {"V", id % 2},
                            {"Q", 50},  {"LC", left}, {"T", 1797190000 + id}, {"RI", takenBy}};
    };
    Json team = SampleTeam(7, 12, 20, Names);
    // Covers the states side by side: two gifts that nobody has taken, one that the player has
    // taken with 3 left, and one with none left.
    team.Set("TeamGift", Json::List{gift(5, "WWWWWWWWWWWWWWWW", 12, "[]"), gift(4, "Kestrel", 3, "[2]"),
                                    gift(3, "Lucky13", 0, "[4]"), gift(2, "Marta_K", 9, "[]")});
    TeamManager::UpdateTeamProfile(team);
    PageMgr::ShowPopPage("PopPage_TeamGiftDetail");
}

}  // namespace

std::vector<Sample> TeamPages() {
    return {
        {"Team_MyTeamInfo",
         [] {
             BeMember(1);
             TeamManager::ShowMyTeam();
         }},
        {"Team_MyTeamInfo-alone",
         [] {
             // A commander without other members, in a team with ten places.
             BeMember(1, 1, 10);
             TeamManager::ShowMyTeam();
         }},
        {"Team_OtherTeamInfo", [] { ShowOther("PopPage_Team"); }},
        {"PopPage_ChatInfo", [] { ShowOther("PopPage_ChatInfo"); }},
        {"TeamBubble",
         [] {
             BeMember(1);
             TeamManager::ShowMyTeam();
             // The row stands in for a member's line and has to be selected before the bubble
             // opens.
             auto* row = Rectangle::Create("Row", PageMgr::UIParent());
             row->SetSizeDelta({1040, 92});
             row->SetAnchoredPosition({250, 120});
             Selection::Set(row->Object());
             PageMgr::ShowPopPage("TeamBubble", {{"MemberId", 3}});
         }},
        {"Team_Create",
         [] {
             BeAlone();
             PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create");
         }},
        {"Team_Create-edit",
         [] {
             // The same page as in the sample before, but for somebody who already has a team.
             BeMember(Player);
             TeamManager::ShowMyTeam();
             PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create");
         }},
        {"Team_EditAvatar",
         [] {
             BeAlone();
             // The emblem "46" is handed over as the page's parameter.
             PageMgr::ShowPopTabPage("PopPage_Team", "Team_EditAvatar",
                                     PageMgr::ParamOf<Team_EditAvatar>("46"));
         }},
        {"Team_Search", [] { ShowFound(12); }},
        {"Team_Search-member",
         [] {
             BeMember(Player);
             PageMgr::ShowPopTabPage("PopPage_Team", "Team_Search");
         }},
        {"Team_Search-options",
         [] {
             // An empty result keeps the list bare. The page must be open before it is looked up,
             // and the cast to a reference throws if it has another type.
             ShowFound(0);
             dynamic_cast<Team_Search&>(*PageMgr::GetPage("Team_Search")).OnTapSenior();
         }},
        {"PopPage_JoinTeamRequest",
         [] {
             // Twelve of twenty places are taken, so the three applicants from Team would fit in.
             BeMember(1, 12, 20);
             PageMgr::ShowPopPage("PopPage_JoinTeamRequest");
         }},
        {"PopPage_UpgradeTeam",
         [] {
             BeMember(1, 12, 20);
             PageMgr::ShowPopPage("PopPage_UpgradeTeam");
         }},
        {"PopPage_FriendlyBattle", [] { PageMgr::ShowPopPage("PopPage_FriendlyBattle"); }},
        {"PopPage_AlreadyInTeam",
         [] {
             BeMember(1);
             PageMgr::ShowPopPage("PopPage_AlreadyInTeam");
         }},
        {"PopPage_TeamGiftDetail", ShowGifts},
        {"PopPage_TeamGiftInfo", [] { PageMgr::ShowPopPage<PopPage_TeamGiftInfo>(2); }},
    };
}
