/*
 * Shows the social page with the chat of all pilots and that of the team. Messages are made up
 * here and go either straight into GlobalMessages or, for the team, through ProcessMessage; then
 * Open brings up the page on a tab. Write and ShowTeamNews set the player's id first, so that it
 * matches the messages sent by Me.
 */
#include "tests/pictures/SocialPages.h"

#include "engine/ui/Selection.h"
#include "game/battle/net/PhotonParams.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/pages/ChatTextMsgItem.h"
#include "game/chat/pages/SocialPage.h"
#include "game/config/GameMode.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

constexpr int Me = 1;

struct Line {
    int author;
    const char* name;
    const char* text;
};
// A mix of scripts, markup, line breaks and one very long word, to try the layout of a message.
// The player's own lines carry no name.
const Line Lines[] = {
    {2, "SkyWolf77",
     "Who is up for two against two? My wing man has gone to bed, and I have just got the new missiles."},
    {3, "Märta_K", "Ich! Gib mir fünf Minuten, ich muss noch tanken."},
    {4, "空の狼", "こんばんは！だれか一緒に飛びませんか？"},
    {5, "Ольга", "Всем привет! Кто сегодня уже победил генерала?"},
    {Me, "", "Not me. He has a new plane, and it turns on a plate."},
    {6, "하늘", "안녕하세요, 저는 오늘 처음이에요."},
    {7, "WWWWWWWWWWWWWWWW",
     "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW"},
    {8, "天空之狼", "新手求带！有没有人愿意一起组队打比赛？"},
    {9, "<b>João</b>", "Não percebi nada, mas <color=red>boa sorte</color> ^^"},
    {10, "Zoë", "J'ai gagné ! Où est mon coffre ?"},
    {Me, "", "gg"},
    {2, "SkyWolf77", "First line\nsecond line\nthird line\nfourth line"},
};

/// Fills the chat of all pilots; each message is a minute younger than the one before.
void Write(int count) {
    UserProfile::Inst()->id = Me;
    auto& messages = AVChatMessageHandler::InstAC()->GlobalMessages;
    const double now = TimeManager::InstAC()->ServerTime_MS();
    for (int i = 0; i < count; ++i) {
        // Wraps around after the twelve lines: 9 messages use the first nine, while 300 run
        // through them 25 times.
        const Line& line = Lines[static_cast<size_t>(i) % std::size(Lines)];
        const auto message = Make<TextMessage>(line.text, line.name);
        message->Id = std::to_string(i);
        message->SenderClientId = AV::GetClientId(line.author);
        message->SendId = line.author;
        // An author keeps the same avatar, a number from 1 to 40: author 7 has 49 modulo 40 plus
        // 1, which is 10.
        message->SendAvatar = ToText(7 * line.author % 40 + 1);
        message->IsVip = line.author % 3 == 0;
        // With nine messages the first is 8 minutes old and the last is from now.
        message->ServerTimestamp = now - (count - 1 - i) * 60'000.0;
        messages.push_back(message);
    }
}

void Open(SocialPage::Tab tab) {
    static_cast<SocialPage*>(PageMgr::ShowBasePage("SocialPage"))->OnTapBtn(tab);
}

// Puts a message of the player's own, marked as not sent, after nine others, as the newest.
void ShowFailure() {
    Write(9);
    const auto failed = Make<TextMessage>("Is anybody there?");
    failed->SenderClientId = AV::GetClientId(Me);
    failed->ServerTimestamp = TimeManager::InstAC()->ServerTime_MS();
    failed->Sent = false;
    AVChatMessageHandler::InstAC()->GlobalMessages.push_back(failed);
    Open(SocialPage::Global);
}

// Opens the chat and then taps the first message whose alias matches. If none does, nothing is
// tapped.
void TapMessage(const char* author) {
    Write(300);
    Open(SocialPage::Global);
    const auto tap = [=] {
        for (auto* view : PageMgr::UIParent()->GetAllInChildren<ChatTextMsgItem>())
            if (view->Alias == author) {
                Selection::Set(view->Plate->Object());
                return view->Click();
            }
    };
    AbstractPage* page = PageMgr::GetPage("SocialPage");
    // The tap is put off by 0.2, which gives the page time to make its message views. The lambda
    // copies the author pointer, so the text must live that long, as a literal does.
    page->CallLater({page, tap}, 0.2f);
}

/// What comes through the conversation of the player's team.
void Arrive(TextMessage* message, int sender, double minutesAgo) {
    // The minutes serve as the id too, so two messages need different ages to stay distinct.
    message->Id = ToText(minutesAgo);
    message->SenderClientId = AV::GetClientId(sender);
    message->ConversationId = "larks";
    message->ServerTimestamp = TimeManager::InstAC()->ServerTime_MS() - minutesAgo * 60'000;
    AVChatMessageHandler::InstAC()->ProcessMessage(message);
}

/// Shows what happens in a team, and a team-mate's invitation.
void ShowTeamNews() {
    constexpr int Server = 0, Mate = 2;
    const SentRequests requests;  // nobody answers
    UserProfile::Inst()->id = Me;
    // ConvId has to match the ConversationId that Arrive writes, "larks", and the team is set up
    // before messages for it come in.
    TeamManager::UpdateTeam(
        R"({"id": 3, "ConvId": "larks", "TeamCount": 10, "TeamMembers": {"1": {}, "2": {}}})", 1);
    const struct {
        const char *action, *values;
    } notices[] = {{"CREATE", "[]"},
                   {"AGREE", R"(["Captain Longname"])"},
                   {"PEMOTION", R"(["<b>João</b>"])"},
                   {"LEFT", "[]"}};
    double minutesAgo = 10;
    for (const auto& [action, values] : notices) {
        const auto notice = Make<TextMessage>();
        notice->Attributes = {{"type", "Group"},
                              {"extra", R"({"name": "WWWWWWWWWWWWWWWW"})"},
                              {"action", action},
                              {"params", values}};
        // Counts down before use, so the four notices are 9, 8, 7 and 6 minutes old, ahead of the
        // invitation at 1.
        Arrive(notice, Server, --minutesAgo);
    }
    const auto invitation = Make<BattleTextMessage>();
    invitation->SendAlias = "WWWWWWWWWWWWWWWW";
    invitation->SendTitle = 3;
    invitation->Plane = "C02";
    invitation->GameMode = static_cast<int>(GameMode::PHOTON_VER_2V2);
    invitation->RoomName = "larks 1";
    invitation->MatchVersion = PhotonParams::Inst().MatchVersion;
    invitation->TeamId = 3;
    // The invitation is still open: it ends 250,000 milliseconds from now, a little over four
    // minutes.
    invitation->ExpireAt = static_cast<int64_t>(TimeManager::InstAC()->ServerTime_MS()) + 250'000;
    Arrive(invitation, Mate, 1);
    Open(SocialPage::Team);
}

}  // namespace

std::vector<Sample> SocialPages() {
    return {
        OverHangar("SocialPage", [] { Open(SocialPage::Team); }),
        OverHangar("SocialPage-locked",
                   [] {
                       // The level has to be low before the page opens, and no tab is chosen here.
                       UserProfile::Inst()->SetLevel(1);
                       PageMgr::ShowBasePage("SocialPage");
                   }),
        OverHangar("Social_Global",
                   [] {
                       Write(300);
                       Open(SocialPage::Global);
                   }),
        OverHangar("Social_Global-quiet", [] { Open(SocialPage::Global); }),
        OverHangar("Social_Global-failed", ShowFailure),
        OverHangar("Social_Team-news", ShowTeamNews),
        OverHangar("ChatBubble", [] { TapMessage("天空之狼"); }),
        OverHangar("ChatBubble-below", [] { TapMessage("SkyWolf77"); }),
    };
}
