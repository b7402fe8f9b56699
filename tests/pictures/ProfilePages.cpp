/*
 * Builds samples of the profile, for a beginner, for an ace and for another player. Each kind of
 * player starts from the same date and season, and then gets his own planes and records before a
 * page or one of its tabs is opened. The other player's data does not come from the local records:
 * the profile is asked for, and the sample itself gives the answer. One sample uses the rich
 * hangar instead and so has that player.
 */
#include "tests/pictures/ProfilePages.h"

#include "game/config/ExpDataMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/store/VipProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/social/SampleTeam.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

// Used for the ace and for the other player alike. Of 1204 battles in the first mode 731 are won,
// about 61 percent. The times of the three modes add up to 302,500, which stays below the total.
constexpr const char* Battles =
    R"({"TotalTime": 2183400, "PVP1Count": 1204, "PVP1WinCount": 731, "PVP1TotalTime": 187000,
        "PVP2Count": 418, "PVP2WinCount": 230, "PVP2TotalTime": 90100, "PVP4Count": 96, "PVP4WinCount": 51,
        "PVP4TotalTime": 25400, "TZCnt": 41, "TZGotBp": 260, "TZWinCnt": 133, "HDCnt": 12, "HDGotBp": 77,
        "HDWinCnt": 38})";
// The current record starts on the same day as the season loaded for the player; change both
// together. Each max is above its T, as in 4512 over 4480.
constexpr const char* Medals =
    R"({"cur": {"T": 4480, "max": 4512, "startAt": "2026-12-01"}, "best": {"T": 4800, "max": 5104},
        "medal": 7, "open": 1})";

// Sets what beginner and ace have in common. Only the experience is set, at 40 above the start of
// the level, so the level has to follow from it.
void BePlayer(int level) {
    UserProfile& player = *UserProfile::Inst();
    player.id = 2;
    TimeManager::InstAC()->ResetServerTime(1.7972e12);  // this is 2026-12-13
    SeasonRecordMgr::Inst()->LoadRecord(Json::Object{{"startAt", "2026-12-01"}, {"endAt", "2026-12-16"}});
    player.PlayerTag = "7KX2QD";
    player.SetExp(ExpDataMgr::Inst()->GetMinExp(level) + 40);
}

void BeBeginner() {
    BePlayer(2);
    UserProfile::Inst()->UserAlias = "Rookie";
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
    PlaneRecordMgr::Inst()->SetCurrentPlane("C01");
}

void BeAce() {
    BePlayer(ExpDataMgr::Inst()->MaxLevel());
    UserProfile::Inst()->UserAlias = "WWWWWWWWWWWWWWWW";
    UserProfile::Inst()->UserAvatar = "5";
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C03", "B02", "A05", "S03", "S01"])");
    // Makes the planes current one after the other, so S03 is the one that remains. All four are
    // in the list loaded above.
    for (const char* plane : {"C03", "B02", "A05", "S03"}) PlaneRecordMgr::Inst()->SetCurrentPlane(plane);
    MedalRecordMgr::Inst()->LoadRecord(Medals);
    ProfileMgr::BattleRecordProfile().LoadProfile(Battles);
    // In seconds, and counted from the same moment that was set in milliseconds as the server's
    // time: 20 days, 2 hours, 1 minute and 40 seconds remain. If that time is moved, this has to
    // move too.
    ProfileMgr::VipProfile().LoadProfile(1.7972e9 + 20 * 86400 + 7300);
    TeamManager::UpdateTeamProfile(SampleTeam(7, 12, 20, {"Marta_K"}));
}

// Goes through two levels of tabs: the person's tab of the profile, and within it the one that is
// named.
void Show(const char* tab) { PageMgr::ShowPopTabPage("PopPage_Profile", "Profile_Person", tab); }

void ShowOther() {
    // Created before the profile is asked for, and kept until the answer has been given.
    const SentRequests server;  // the sample answers in the server's place
    BeBeginner();
    // The asking comes first and the answer second, both with id 5. It differs from the local
    // player's id 2, so the profile is that of somebody else.
    PlayerProfilePool::Inst()->ShowPlayerInfo(5, "PopPage_LeaderboardPage");
    PlayerProfilePool::Inst()->UpdatePlayerInfo(Json::Object{{"id", 5},
                                                             {"UserAlias", "SkyWolf77"},
                                                             {"UserAvatar", "3"},
                                                             {"PlayerTag", "3QX8KP"},
                                                             {"Exp", 61000},
                                                             {"TeamId", 8},
                                                             {"TeamName", "The Silent Falcons of Ice"},
                                                             {"TeamAvatar", "95"},
                                                             {"BattleRecord", Battles},
                                                             {"OwnerPlanes", R"(["C01", "B02", "A05"])"},
                                                             {"MedalRecord", Medals}});
}

}  // namespace

std::vector<Sample> ProfilePages() {
    return {
        {"PopPage_Profile-beginner",
         [] {
             BeBeginner();
             PageMgr::ShowPopPage("PopPage_Profile");
         }},
        {"PopPage_Profile",
         [] {
             BeAce();
             PageMgr::ShowPopPage("PopPage_Profile");
         }},
        {"Profile_Person-other", ShowOther},
        {"Person_Plane",
         [] {
             BeAce();
             Show("Person_Plane");
         }},
        OverRichHangar("Person_Plane-rich", "S202", [] { Show("Person_Plane"); }),
        {"Person_Medal",
         [] {
             BeAce();
             Show("Person_Medal");
         }},
        {"Person_Medal-beginner",
         [] {
             BeBeginner();
             Show("Person_Medal");
         }},
        {"Person_Reputation",
         [] {
             BeAce();
             Show("Person_Reputation");
         }},
        {"Person_Reputation-low",
         [] {
             BeAce();
             // Loaded after the ace, whose setup fixes the server's time, and before the page
             // opens. The time in it is 1000 seconds earlier than the server's.
             ProfileMgr::ReputationProfile().LoadProfile(R"({"value": 43, "time": 1797199000})");
             Show("Person_Reputation");
         }},
    };
}
