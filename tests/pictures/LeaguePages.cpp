/*
 * Builds named samples of league pages, whose functions load the records they need and then open
 * the page. The ladder samples differ in their medal record and in the change of league handed to
 * the page. The list of the best players is filled by a message, which is broadcast once its page
 * is open. Building the list runs none of these functions.
 */
#include "tests/pictures/LeaguePages.h"

#include "game/league/LeaderboardManager.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/league/pages/PopPage_LeagueChestInfo.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"

using namespace engine;

namespace {

void SetSeason(const char* medals) {
    UserProfile::Inst()->id = 9;
    // In milliseconds, and inside the season of 2026-12-01 to 2026-12-16 that is loaded next. Move
    // both together, or the season is no longer the running one.
    TimeManager::InstAC()->ResetServerTime(1.7972e12);  // this is 2026-12-13
    SeasonRecordMgr::Inst()->LoadRecord(Json::Object{{"startAt", "2026-12-01"}, {"endAt", "2026-12-16"}});
    MedalRecordMgr::Inst()->LoadRecord(medals);
}

void ShowLadder(const char* medals, const PageParam& change = {}) {
    SetSeason(medals);
    PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_MyRank", change);
}

void ShowPlayers() {
    SetSeason("{}");
    // Has to exist before the page opens, and lasts until the function ends, so it covers the
    // broadcast too.
    const SentRequests server;  // the test answers in the server's place
    PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_TopPlayers");
    const char* names[] = {"SkyWolf77", "Marta_K", "Kestrel",   "The_Great_Baron",  "Lucky13", "Zephyr",
                           "Otto_B",    "RedTail", "GrayGoose", "WWWWWWWWWWWWWWWW", "Nika88",  "Wingnut"};
    Leaderboards players;
    // Values fall with the rank: 6100 - 480 = 5620 for rank 1, 6100 - 5760 = 340 for rank 12. A
    // 13th row would need another name and would drop to -140.
    for (int rank = 1; rank <= 12; ++rank)
        players.push_back({rank, names[rank - 1], rank, 6100 - 480 * rank, 6100 - 480 * rank, 90000 / rank, 0,
                           ToText(3 * rank)});
    Messenger::Broadcast(MessengerName::MSG_UpdateLeaderboard, players, players, players);
}

}  // namespace

std::vector<Sample> LeaguePages() {
    return {
        {"Leaderboard_MyRank", [] { ShowLadder(R"({"cur": {"T": 478, "startAt": "2026-12-01"}})"); }},
        {"Leaderboard_MyRank-reached",
         [] { ShowLadder(R"({"cur": {"T": 152}})", {{"fromLeague", 2}, {"toLeague", 3}}); }},
        {"Leaderboard_MyRank-lost",
         [] { ShowLadder(R"({"cur": {"T": 5790}})", {{"fromLeague", 20}, {"toLeague", 19}}); }},
        {"Leaderboard_TopPlayers", ShowPlayers},
        {"PopPage_LeagueChestInfo", [] { PageMgr::ShowPopPage<PopPage_LeagueChestInfo>(6); }},
        {"PopPage_LeagueChestInfo-high", [] { PageMgr::ShowPopPage<PopPage_LeagueChestInfo>(18); }},
        {"PopPage_LeagueBpIntroPage", [] { PageMgr::ShowPopPage("PopPage_LeagueBpIntroPage"); }},
        {"PopPage_SeasonChest",
         [] {
             SetSeason(R"({"last": {"T": 4310, "max": 4480, "sb": 1}, "cur": {"T": 4000}})");
             PageMgr::ShowPopPage("PopPage_SeasonChest");
         }},
    };
}
