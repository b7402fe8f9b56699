/*
 * Builds a team with members, wishes and a gift, fills its chat, and opens the social page or one
 * of the donation pages. Join, Write and OpenTeam work through shared singletons and are called in
 * this order: Join sets up the team and its conversation, Write adds messages to that
 * conversation, and OpenTeam shows the result.
 */
#include "tests/pictures/DonationPages.h"

#include "engine/data/Format.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/pages/SocialPage.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/pages/DonationBubble.h"
#include "game/social/pages/PopPage_DonateRequest.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/social/SampleTeam.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

const std::vector<Text> Names = {"SkyWolf77", "Marta_K", "WWWWWWWWWWWWWWWW", "<b>Otto</b>", "空の狼"};
const std::vector<Text> Lines = {
    "Who flies two against two tonight? I have just got the new missiles, and my wing man has gone to bed.",
    "Me! Five minutes, I must find my tea first.", "gg",
    "The chest is nearly at level 7. Three more planes, and we have it!",
    "今日は勝てなかった。明日もう一度！"};

/// Makes the player a member of a team. Some of the others ask for blueprints, so many minutes ago.
void Join(int player, int members, const std::vector<std::pair<const char*, int>>& wishes) {
    const double now = TimeManager::InstAC()->ServerTimestamp();
    UserProfile::Inst()->id = player;
    UserProfile::Inst()->SetLevel(20);
    // The third argument never falls below 10, so a lone member gives SampleTeam(7, 1, 10, Names).
    Json team = SampleTeam(7, members, std::max(members, 10), Names);
    // This list is a copy, so it has to be put back into the team after the loop. Wish i goes to
    // the member at index i, so there may be no more wishes than members. A third wish made five
    // minutes ago gets a time 300 seconds back and an rn of 2 + 3 * 2 = 8.
    Json::List all = team["TeamMembers"].Items();
    for (size_t i = 0; i < wishes.size(); ++i)
        all[i].Set("DR", Format(R"({{"rt": {0:0}, "pcode": "{1}", "rn": {2}, "lt": 10, "tmid": 7}})",
                                now - 60.0 * wishes[i].second, wishes[i].first, 2 + 3 * i));
    team.Set("TeamMembers", std::move(all));
    team.Set("TeamName", "The Silent Falcons of Ice");
    team.Set("ConvId", "falcons");
    team.Set("PendingList", R"({"31": {"name": "Otto", "time": 5, "medal": 320, "avatar": ""}})");
    team.Set("TeamGift", Json::List{Json::Object{{"id", 5},
                                                 {"TId", 3},
                                                 {"TA", "WWWWWWWWWWWWWWWW"},
                                                 {"V", 0},
                                                 {"Q", 10},
                                                 {"LC", 7},
                                                 {"T", static_cast<int64_t>(now) - 5000},
                                                 {"RI", "[]"}}});
    TeamManager::UpdateTeamProfile(team);
}

/// Lets the members write, a message every two minutes.
void Write(int count) {
    const double now = TimeManager::InstAC()->ServerTime_MS();
    for (int i = 0; i < count; ++i) {
        // Names and Lines both hold five entries, so an author always says the same line. The
        // client ids are made from 1 to 5; after Join(2, ...) messages 1, 6, 11 and so on bear the
        // player's own id.
        const size_t author = static_cast<size_t>(i) % Names.size();
        const auto message = Make<TextMessage>(Lines[static_cast<size_t>(i) % Lines.size()]);
        message->Id = std::to_string(i);
        // Must equal the ConvId that Join gives the team.
        message->ConversationId = "falcons";
        message->SenderClientId = AV::GetClientId(static_cast<int>(author) + 1);
        // Milliseconds, unlike the seconds in Join. Of 200 messages the first is 400 minutes old
        // and the last 2 minutes, so they are handed over from oldest to newest.
        message->ServerTimestamp = now - (count - i) * 120'000.0;
        message->Attributes = {
            {"type", "Group"},
            {"extra", Json(Json::Object{{"name", Names[author]}, {"teamTitle", "1"}}).Write()}};
        AVChatMessageHandler::InstAC()->ProcessMessage(message);
    }
}

void OpenTeam() {
    // Has to stay alive until the tap below has been handled, so it needs a name and cannot be a
    // temporary.
    const SentRequests server;  // nobody answers
    PageMgr::ShowBasePage<SocialPage>()->OnTapBtn(SocialPage::Team);
}

}  // namespace

std::vector<Sample> DonationPages() {
    return {
        OverHangar("Social_Team",
                   [] {
                       Join(2, 30, {{"C02", 1}, {"C03", 3}, {"A01", 5}});
                       Write(200);
                       OpenTeam();
                   }),
        OverHangar("Social_Team-alone",
                   [] {
                       Join(1, 1, {});
                       OpenTeam();
                   }),
        OverHangar("PopPage_DonateRequest",
                   [] {
                       auto* page = PageMgr::ShowPopPage<PopPage_DonateRequest>();
                       page->AllowList.Select(page->AllowList.GetItem(1));
                   }),
        OverHangar("DonationBubble",
                   [] {
                       Join(2, 30, {});
                       PageMgr::ShowPopPage<DonationBubble>(PageMgr::UIParent()->Position());
                   }),
    };
}
