/*
 * Drives the social page and its world chat from outside, as the player and other writers would.
 * The fixture gives the player a level and a server time; Write puts a message straight into the
 * shared GlobalMessages and broadcasts the change, after which a test lets frames pass before it
 * looks at the views. Views are looked up by their text, since the list makes them for a part of
 * the messages only. The last test goes the longer way through a ChatServer, which the test itself
 * must keep updating between the frames.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "engine/system/Files.h"
#include "engine/ui/Canvas.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/AVParams.h"
#include "game/chat/ReportManager.h"
#include "game/chat/pages/ChatTextMsgItem.h"
#include "game/chat/pages/SocialPage.h"
#include "game/chat/pages/Social_Chat.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/CustomButton.h"
#include "localserver/chat/ChatServer.h"
#include "tests/game/PageFixture.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/RemoteRoom.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int Me = 77, Other = 78;

struct SocialPageTest : PageFixture {
    SocialPageTest() {
        UserProfile::Inst()->id = Me;
        UserProfile::Inst()->SetLevel(GameFuncMgr::SocialLimit());
        TimeManager::InstAC()->ResetServerTime(1e12);
    }

    // Can be called again while the page is open, as the loop over the times does. The wait gives
    // the list some frames in which to make its views.
    SocialPage& Open(SocialPage::Tab tab = SocialPage::Global) {
        auto& page = *PageMgr::ShowBasePage<SocialPage>();
        page.OnTapBtn(tab);
        Wait(0.2f);
        return page;
    }
    static Social_Chat& Chat() {
        return dynamic_cast<Social_Chat&>(*PageMgr::GetPage("Social_Global", nullptr, false));
    }

    /// Somebody has written in the world chat.
    TextMessage* Write(const Text& text, int author = Other, double secondsAgo = 0) {
        const auto message = Make<TextMessage>(text, "Ana");
        message->Id = std::to_string(++_count);
        message->SendId = author;
        message->SenderClientId = AV::GetClientId(author);
        // Server time is in milliseconds, so a message of 59.4 seconds ago is dated 59400 earlier.
        message->ServerTimestamp = TimeManager::InstAC()->ServerTime_MS() - secondsAgo * 1000;
        AVChatMessageHandler::InstAC()->GlobalMessages.push_back(message);
        // The message has to be in the list before this goes out, because that is where it is
        // looked for. The list also keeps it alive for the caller, who gets a plain pointer.
        Messenger::Broadcast(MessengerName::MSG_UpdateWorldMsg);
        return message;
    }
    void WriteMany(int count) {
        // The age falls as the index grows: message 0 is 1000 seconds old, message 299 only 701.
        // So the list runs from the oldest to the newest, and the highest number stands last.
        for (int i = 0; i < count; ++i) Write("message " + std::to_string(i), Other, 1000 - i);
    }

    static std::vector<ChatTextMsgItem*> Views() {
        return Chat().Scroll->Object()->GetAllInChildren<ChatTextMsgItem>();
    }
    // Null means that no view shows the text now. That is also so for a message that is in the
    // list but far out of sight.
    static const ChatTextMsgItem* ViewOf(const Text& text) {
        for (const ChatTextMsgItem* view : Views())
            if (view->Msg == text) return view;
        return nullptr;
    }
    // Gives -1 if no view shows the text. The view is looked up at each call, so callers may
    // compare heights across updates without holding on to a view.
    static float HeightOf(const Text& text) {
        const auto* view = ViewOf(text);
        return view ? view->Object()->Position().y : -1;
    }

private:
    int _count = 0;
};

}  // namespace

TEST_F(SocialPageTest, TheTeamsTabFollowsTheTeam) {
    // Without a team, a tap on the team tab ends at NoTeam. Later news of a team must not pull him
    // away from the world chat, but losing the team while its tab is open must move him off it.
    SocialPage& page = Open(SocialPage::Team);
    EXPECT_EQ(page.ActiveIndex, SocialPage::NoTeam);
    page.OnTapBtn(SocialPage::Global);
    UserProfile::Inst()->TeamId = 5;
    Messenger::Broadcast(MessengerName::MSG_TeamProfileUpdate);
    EXPECT_EQ(page.ActiveIndex, SocialPage::Global);
    page.OnTapBtn(SocialPage::Team);
    EXPECT_EQ(page.ActiveIndex, SocialPage::Team);
    UserProfile::Inst()->TeamId = 0;
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    EXPECT_EQ(page.ActiveIndex, SocialPage::NoTeam);
}

TEST_F(SocialPageTest, WhoWaitsForAFriendlyBattleFindsTheWayOut) {
    UserProfile::Inst()->TeamId = 5;
    SocialPage& page = Open();
    RemoteRoom::Enter(GameMode::PHOTON_VER_1V1);
    // While he is in the room, going back leads to the team tab instead of closing the page. After
    // Disconnect the same tap closes it.
    page.OnTapReturn();
    Wait(1);
    EXPECT_TRUE(page.Shown());
    EXPECT_EQ(page.ActiveIndex, SocialPage::Team) << "where he can leave it";
    Photon::RoomClient::Inst()->Disconnect();
    page.OnTapReturn();
    Wait(1);
    EXPECT_FALSE(page.Shown());
}

TEST_F(SocialPageTest, TheHangarCountsWhatIsNewInTheTeam) {
    const auto count = [] { return MainUIHintMgr::Inst()->CheckChatRoomHint(); };
    UserProfile::Inst()->SetLevel(GameFuncMgr::SocialLimit() - 1);
    EXPECT_EQ(count(), 0);
    UserProfile::Inst()->SetLevel(GameFuncMgr::SocialLimit());
    EXPECT_EQ(count(), 1) << "he has never looked";
    Open();
    EXPECT_EQ(count(), 0);
    // Format turns doubled braces into single ones and puts the number at {0}. Both texts have the
    // same two pending players, so only the changed number can raise the count from 0 to 2.
    const std::string_view team =
        R"({{"id": 3, "TeamMembers": {{"77": {{"T": {0}}}}}, "PendingList": {{"5": {{}}, "6": {{}}}}}})";
    TeamManager::UpdateTeam(Format(team, 1), 1);
    EXPECT_EQ(count(), 0) << "he does not decide who joins";
    TeamManager::UpdateTeam(Format(team, 3), 2);
    EXPECT_EQ(count(), 2);
}

TEST_F(SocialPageTest, RivalsWhomNobodyPlaysSpeakThePlayersLanguage) {
    constexpr int Rival = -3;
    // A negative author makes the text a key, followed by its argument on the next line. The
    // translation is made when ShownText is called, so a message already in the list follows a
    // change of language. The same key from a positive author stays as written.
    const TextMessage* hello = Write("Rival_Hello1\nEva", Rival);
    const Text english = LanguageManager::GetValue("Rival_Hello1", "Eva");
    Open();
    EXPECT_TRUE(ViewOf(english));
    LanguageManager::SetLanguage(SystemLanguage::German);
    EXPECT_EQ(hello->ShownText(), LanguageManager::GetValue("Rival_Hello1", "Eva"));
    EXPECT_NE(hello->ShownText(), english);
    LanguageManager::SetLanguage(SystemLanguage::English);
    EXPECT_EQ(Write("Rival_Hello1")->ShownText(), "Rival_Hello1") << "a person may write anything";
}

TEST_F(SocialPageTest, TheListFollowsWhoReadsTheNewestMessages) {
    WriteMany(300);
    Open();
    EXPECT_TRUE(ViewOf("message 299"));
    // 300 messages need fewer than 20 views, so the list must not make one for each.
    EXPECT_LT(Views().size(), 20);

    Write("new");
    Wait(1);
    EXPECT_TRUE(Chat().FakeChatItemMgr->LastItemVisibleInView());
    EXPECT_FALSE(Chat().OneClickDirectVisible);

    // Halfway up he reads old messages. From here on new ones must not move the list, and the
    // button that leads down has to show.
    Chat().Scroll->SetVerticalPosition(0.5f);
    Wait(0.1f);
    EXPECT_TRUE(Chat().OneClickDirectVisible);
    const Text read = Views().front()->Msg;
    const float height = HeightOf(read);
    // The oldest message goes when a new one comes.
    auto& messages = AVChatMessageHandler::InstAC()->GlobalMessages;
    // Erasing tells nobody; the broadcast in Write announces both changes at once. The count stays
    // at 301, one less and one more, so a change of content must be noticed even though the size
    // is the same.
    messages.erase(messages.begin());
    Write("newer");
    Wait(1);
    EXPECT_NEAR(HeightOf(read), height, 0.01f);
    EXPECT_FALSE(ViewOf("newer"));
    Chat().OneClickDirect();
    Wait(1);
    EXPECT_TRUE(ViewOf("newer"));
}

TEST_F(SocialPageTest, WhoIsBlockedGoesAndTheOthersStay) {
    constexpr int Pest = 79;
    // Corner 1 gives the upper edge. A message whose top lies above that of the scroll area is
    // partly cut off and does not count as in sight.
    const auto topOf = [](const Component& element) { return Rectangle::Of(element).WorldCorners()[1].y; };
    WriteMany(60);
    Open();
    Chat().Scroll->SetVerticalPosition(0.5f);
    Wait(0.1f);
    // The first message in sight is his, and every other one above it.
    const auto& messages = AVChatMessageHandler::Inst()->GlobalMessages;
    const auto isInSight = [&](const auto& message) {
        const ChatTextMsgItem* view = ViewOf(message->TextContent);
        return view && topOf(*view) <= topOf(*Chat().Scroll);
    };
    const auto first = std::ranges::find_if(messages, isInSight) - messages.begin();
    // The index is signed and may fall below 0, which ends the loop. With first at 29 the numbers
    // 29, 27 and so on down to 1 become his, so blocking him takes away messages both in sight and
    // above it.
    for (auto i = first; i >= 0; i -= 2) messages[i]->SendId = Pest;
    // The texts are copied before the block, since the positions in the list may not hold after
    // it.
    const Text his = messages[first]->TextContent, next = messages[first + 1]->TextContent;
    const float height = HeightOf(next);
    ReportManager::Inst()->Block(Pest);
    Wait(1);
    EXPECT_FALSE(ViewOf(his));
    // Although messages above it have gone, the next one may not jump under the reader's eyes.
    EXPECT_NEAR(HeightOf(next), height, 0.01f);
}

TEST_F(SocialPageTest, TheListRestsWhileThePlayerIsBusyWithAMessage) {
    WriteMany(20);
    Open();
    // The click opens the bubble of this message. While it is open the list stays as it is, and
    // what came meanwhile appears once the bubble is hidden.
    Views().back()->Click();
    Write("new");
    Wait(1);
    EXPECT_TRUE(PageMgr::IsPageActice("ChatBubble"));
    EXPECT_FALSE(ViewOf("new"));
    PageMgr::Hide("ChatBubble");
    Wait(1);
    EXPECT_TRUE(ViewOf("new"));
}

TEST_F(SocialPageTest, AMessageTellsWhoHasWrittenItAndWhen) {
    struct Case {
        double secondsAgo;
        const char* told;
    };
    // The first two cases lie on either side of 59.5, as rounding to whole seconds would part
    // them. Minutes are cut, not rounded: 3599 / 60 is 59.98 and is told as 59. From 3600 on hours
    // are told, from 86400 on days.
    for (const auto& [secondsAgo, told] :
         {Case{59.4, "just now"}, Case{59.6, "1 min ago"}, Case{3599, "59 min ago"}, Case{3600, "1 h ago"},
          Case{86400, "1 d ago"}}) {
        AVChatMessageHandler::InstAC()->GlobalMessages.clear();
        Write("<b>hi</b>", Other, secondsAgo);
        Open();
        ASSERT_TRUE(ViewOf("<b>hi</b>"));
        EXPECT_EQ(ViewOf("<b>hi</b>")->SendTime, told);
    }
    // The flag changes after Write has broadcast the message, so the view has to pick it up in the
    // frames that follow.
    Write("own", Me)->Sent = false;
    Wait(0.1f);
    EXPECT_EQ(ViewOf("own")->Alias, "You");
    EXPECT_TRUE(ViewOf("own")->IsFailed);
    EXPECT_FALSE(ViewOf("<b>hi</b>")->IsFailed);
}

/// Also what the player does while he types: the service is there, and hears him.
TEST_F(SocialPageTest, OnlyEnterAndTheButtonSend) {
    const Json profile = Json::Object{{"id", Me}, {"UserAlias", "Me"}};
    const Json file =
        Json::Object{{"profile", profile}, {"secrets", Json::Object{{"", Identifys::DeviceSecret()}}}};
    Files::Write(folders.root + "/players/me.json", file.Write());
    Identifys::SetUserId("me");
    // Port 0 lets the system choose a free one, so the real number can be asked for only once the
    // server exists.
    ChatServer server(0, folders.root + "/players");
    AVParams::Inst().RealtimeServer = "127.0.0.1";
    AVParams::Inst().Port = server.Port();
    UserProfile::Inst()->ChatRoomConvId = Conversations::World;
    // Use this instead of Wait here, or the server stands still. It goes in steps of 0.05 seconds,
    // so wait(0.1f) makes two frames with an update after each.
    const auto wait = [&](float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f) Wait(0.05f), server.Update();
    };
    // Each event gets two frames of its own, so that a key is seen going down before it comes up.
    const auto input = [&](const InputEvent& event) { Input::Feed(event), wait(0.1f); };
    const auto press = [&](const char* key) {
        input({.kind = InputKind::KeyDown, .text = key});
        input({.kind = InputKind::KeyUp, .text = key});
    };
    const auto tap = [&](const Component& element) {
        const Vector2 place =
            element.Object()->GetInParents<Canvas>()->Root()->MiddleOf(Rectangle::Of(element));
        input({.kind = InputKind::TouchDown, .position = place});
        input({.kind = InputKind::TouchUp, .position = place});
    };
    const auto said = [&] {
        std::vector<Text> texts;
        for (const auto& message : AVChatMessageHandler::Inst()->GlobalMessages)
            texts.push_back(message->TextContent);
        return texts;
    };
    AV::CreatClient(Me);
    AVChatManager::InstAC()->Begin();
    Open();
    // The comma runs the update first and gives back the answer of Connected, so the connection
    // can make progress at each check.
    ASSERT_TRUE(StepUntil(engine, [&] { return server.Update(), AV::Connected(); }));
    wait(1);

    InputField& field = *Chat().Input;
    press("Return");  // begins the typing
    input({.kind = InputKind::Text, .text = "one"});
    // Neither leaving with Escape nor a tap elsewhere may send. The text stays in the field for
    // later.
    press("Escape");
    tap(*Chat().Scroll);
    EXPECT_THAT(said(), IsEmpty());
    EXPECT_EQ(field.Text(), "one");
    tap(field);
    press("Return");
    EXPECT_THAT(said(), ElementsAre("one"));
    EXPECT_EQ(field.Text(), "");

    input({.kind = InputKind::Text, .text = "two"});  // he can go on at once
    // Comes about 0.3 seconds after the Return that sent "one". It is refused without losing the
    // text, and the same text goes out after the pause.
    press("Return");
    EXPECT_EQ(field.Text(), "two") << "that was too soon";
    wait(5);
    press("Return");
    input({.kind = InputKind::Text, .text = "three"});
    wait(5);
    tap(*Chat().Object()->Find("Write/Send")->Get<CustomButton>());
    EXPECT_THAT(said(), ElementsAre("one", "two", "three"));
    EXPECT_TRUE(field.IsEditing());
    wait(1);
    EXPECT_TRUE(ViewOf("three"));
    EXPECT_TRUE(Chat().FakeChatItemMgr->LastItemVisibleInView());
}
