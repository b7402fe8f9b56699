/*
 * Checks how the game treats chat messages once they have arrived: which commands it obeys, what
 * it shows and in which order, and what it forgets when another player logs in. No server runs
 * here. Arrive stamps a message with sender, conversation, time and id as the service would and
 * raises the received event, and AVChatMessageHandler does the rest. World and Team make an engine
 * step and return the texts shown.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "game/battle/net/PhotonParams.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/ReportManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/ABManager.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/player/GameWatchdog.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int Server = 0, Player = 7, Mate = 8, Stranger = 9;

// Counts how often the game announces that the world or team chat has changed. It is a shared
// object because listeners are registered as an object with a method.
struct Updates : Shared {
    int world = 0, team = 0;
    void CountWorld() { ++world; }
    void CountTeam() { ++team; }
};

/// The player is in a team with one other. The messaging service is not there: the tests say what arrives.
struct ChatTest : testing::Test {
    Engine engine;
    SentRequests sent;
    AVChatMessageHandler* chat = nullptr;
    Ref<Updates> updates = Make<Updates>();
    double time = 0;

    ChatTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        SceneObject::Create("TimeManager")->Add<TimeManager>();
        AVChatManager::Inst();
        chat = AVChatMessageHandler::Inst();
        LogIn(Player);
        Messenger::AddListener(MessengerName::MSG_UpdateWorldMsg, updates.Get(), &Updates::CountWorld);
        Messenger::AddListener(MessengerName::MSG_UpdateTeamMsg, updates.Get(), &Updates::CountTeam);
        // Messages are stamped from just after the server's present time, since commands older
        // than the last synchronisation are ignored.
        time = TimeManager::Inst()->ServerTime_MS() + 1;
    }

    // Players 7 and 8 form team 3, so Mate may do what Stranger, number 9, may not. The step lets
    // the announcements caused by logging in go out, and the counters are cleared after it, so
    // tests count from zero.
    void LogIn(int id) {
        UserProfile& player = *UserProfile::Inst();
        player.LogIn(id);
        player.ChatRoomConvId = "world";
        player.SysConvId = "system";
        TeamManager::UpdateTeam(R"({"id": 3, "ConvId": "team", "TeamMembers": {"7": {}, "8": {}}})", 1);
        engine.Step(0);
        *updates = {};
    }

    /// What the service says of a message.
    void Take(TextMessage* message, int sender, const char* conversation) {
        // The clock goes up by a millisecond with each message, and the id is made from it, so ids
        // differ and the order of arrival is the order of time.
        message->ServerTimestamp = ++time;
        message->Id = ToText(message->ServerTimestamp);
        message->SenderClientId = AV::GetClientId(sender);
        message->ConversationId = conversation;
    }
    template <class Message>
    Ref<Message> Arrive(int sender, const char* conversation, Ref<Message> message) {
        Take(message, sender, conversation);
        AV::OnMessageReceived.Invoke(message);
        return message;
    }
    void Command(int sender, const char* conversation, CMD cmd, const Text& argument) {
        Arrive(sender, conversation, Make<CmdTextMessage>(argument, cmd));
    }
    // Team and match version are those of the player, so the sender, the room and the time left
    // make the difference in the tests. The expiry is in milliseconds: 60 seconds add 60000.
    void Invite(int sender, const char* room, double seconds = 60) {
        auto invitation = Make<BattleTextMessage>();
        invitation->RoomName = room;
        invitation->TeamId = 3;
        invitation->MatchVersion = PhotonParams::Inst().MatchVersion;
        invitation->ExpireAt = static_cast<int64_t>(time + seconds * 1000);
        Arrive(sender, "team", invitation);
    }

    static std::vector<Text> TextsOf(const AVChatMessageHandler::Messages& messages) {
        std::vector<Text> texts;
        for (const auto& message : messages) {
            const auto* invitation = dynamic_cast<BattleTextMessage*>(message.Get());
            texts.push_back(invitation ? "-> " + invitation->RoomName : message->TextContent);
        }
        return texts;
    }
    // The step comes first because the handler gathers changes and announces them at the next
    // step.
    std::vector<Text> World() { return engine.Step(0), TextsOf(chat->GlobalMessages); }
    std::vector<Text> Team() { return engine.Step(0), TextsOf(chat->DisplayTeamTextMessages); }
};

}  // namespace

TEST_F(ChatTest, CommandsCountOnlyFromWhoMayGiveThem) {
    // Tells what the last command did and undoes it. The rooms are emptied, gold goes back to 1
    // and the team to Owls, so that each row of the table is judged by its own effect.
    const auto done = [&] {
        std::string all;
        if (std::exchange(chat->DeletedRooms, {}).size()) all += "room ";
        if (UserProfile::Inst()->Gold() != 1) all += "profile ";
        if (ProfileMgr::TeamProfile().TeamName == "Larks") all += "team ";
        if (GameWatchdog::SeekEvent_RequestUpdateUserProfile()) all += "request ";
        UserProfile::Inst()->SetGold(1);
        ProfileMgr::TeamProfile().TeamName = "Owls";
        return all;
    };
    // The first call brings gold and team name to these starting values, and its result does not
    // matter.
    done();
    // The same command counts or not by its sender and conversation. Gold 5 from the server in
    // "system" changes the profile, but the same text from the server in "team" or from Mate in
    // "system" has no effect.
    const struct {
        CMD cmd;
        const char* argument;
        int sender;
        const char* conversation;
        const char* effect;
    } commands[] = {
        {CMD::CANCEL_TEAMBATTLE, "r1", Mate, "team", "room "},
        {CMD::DELETE_BATTLEMSG, "r2", Player, "team", "room "},
        {CMD::CANCEL_TEAMBATTLE, "r3", Mate, "world", ""},
        {CMD::DELETE_BATTLEMSG, "r4", Stranger, "team", ""},
        {CMD::UPDATE_PROFILE, R"({"Gold": 5})", Server, "system", "profile "},
        {CMD::UPDATE_PROFILE, R"({"Gold": 5})", Server, "team", ""},
        {CMD::UPDATE_PROFILE, R"({"Gold": 5})", Mate, "system", ""},
        {CMD::VERIFICATION_IAP, R"({"Gold": 5})", Stranger, "world", ""},
        {CMD::UPDATE_GROUP, R"({"TeamName": "Larks"})", Server, "team", "team "},
        {CMD::UPDATE_GROUP, R"({"TeamName": "Larks"})", Mate, "team", ""},
        {CMD::ACTIVE_UPDATE_PROFILE, "", Server, "system", "request "},
        {CMD::ACTIVE_UPDATE_PROFILE, "", Mate, "system", ""},
        {CMD::EXE_LUA, "UserProfile.Inst().Gold = 5", Server, "system", ""},  // it is not signed
    };
    for (const auto& command : commands) {
        Command(command.sender, command.conversation, command.cmd, command.argument);
        EXPECT_EQ(done(), command.effect) << ToText(command.cmd) << " of " << command.sender;
    }
    // This lies about a second before the last synchronisation, so even the server's own command
    // must not overwrite the profile with older values.
    time = TimeManager::Inst()->LastSyncServerTimestamp_MS() - 1000;
    Command(Server, "system", CMD::UPDATE_PROFILE, R"({"Gold": 5})");
    EXPECT_EQ(done(), "") << "the profile is newer";
}

TEST_F(ChatTest, LongCommandsComeInParts) {
    // Sends one of three parts that share the id "c1" and returns the team name after it, which
    // stays empty until the command is whole.
    const auto teamAfter = [&](int sender, CMD cmd, int sequence, const char* text) {
        auto part = Make<SubCmdTextMessage>();
        part->TextContent = text;
        part->Cmd = ToText(cmd);
        part->CmdId = "c1";
        part->Sequence = sequence;
        part->Total = 3;
        Arrive(sender, "team", part);
        return ProfileMgr::TeamProfile().TeamName.Str();
    };
    EXPECT_EQ(teamAfter(Server, CMD::UPDATE_GROUP, 2, "rks\"}"), "");
    // Parts are numbered from 0 to 2, so number 3 must neither be used nor counted as the third
    // part.
    EXPECT_EQ(teamAfter(Server, CMD::UPDATE_GROUP, 3, "!"), "");
    EXPECT_EQ(teamAfter(Server, CMD::UPDATE_GROUP, 0, "{\"TeamName\":"), "");
    EXPECT_EQ(teamAfter(Mate, CMD::CANCEL_TEAMBATTLE, 0, "{\"TeamTag\":"), "") << "this is another command";
    // The last gap is filled and the parts are joined by number, not by arrival: {"TeamName": and
    // "La and rks"} give the name Larks. Mate's part had the same id but must not get mixed in.
    EXPECT_EQ(teamAfter(Server, CMD::UPDATE_GROUP, 1, "\"La"), "Larks");
}

TEST_F(ChatTest, EachMessageIsShownOnceAndInItsOrder) {
    GameEtcCfgMgr::Inst()->GlobalChatMaxCount = 3;
    const auto hello = Arrive(Stranger, "world", Make<TextMessage>("hello"));
    hello->Attributes["extra"] = R"({"id": "8", "name": "Ann"})";
    // The same message comes a second time, now with an id in its attributes that is not the
    // sender's. It must be shown once, and SendId must still follow the client id.
    AV::OnMessageReceived.Invoke(hello);
    const auto own = Make<TextMessage>("hi");
    own->SenderClientId = AV::GetClientId(Player);
    own->ConversationId = "world";
    chat->ProcessMessage(own);
    Arrive(Stranger, "elsewhere", Make<TextMessage>("not for him"));
    // Several messages have arrived, yet nothing is announced before the step in World, and then
    // once for them together.
    EXPECT_EQ(updates->world, 0);
    // His own message has no server time yet and so stands before "hello". Once Take has given it
    // one, it moves behind.
    EXPECT_THAT(World(), ElementsAre("hi", "hello"));
    EXPECT_EQ(updates->world, 1);
    EXPECT_EQ(hello->SendId, Stranger) << "whatever he claims to be";

    Take(own, Player, "world");
    // The copy stands for the same message coming back from the history. It has the same id, so
    // "hi" must not appear twice.
    auto fromHistory = Make<TextMessage>(*own);
    AV::OnMessageReceived.Invoke(fromHistory);
    AV::OnMessageAnswered.Invoke(own);
    EXPECT_THAT(World(), ElementsAre("hello", "hi"));
    for (const char* text : {"a", "b"}) Arrive(Stranger, "world", Make<TextMessage>(text));
    // Four messages are more than the three allowed above, so the oldest, "hello", gives way.
    EXPECT_THAT(World(), ElementsAre("hi", "a", "b"));

    const int before = updates->world;
    own->Sent = false;
    AV::OnMessageAnswered.Invoke(own);
    World();
    EXPECT_EQ(updates->world, before + 1) << "its row shows that it has failed";
}

TEST_F(ChatTest, TheTeamReadsItsNoticesAndInvitations) {
    // The doubled braces are Format's way to write single ones, so for Mate the attribute reads
    // {"id": "8"}.
    const auto notice = [](const char* action, int about) {
        auto message = Make<TextMessage>("");
        message->Attributes = {
            {"action", action}, {"params", action}, {"extra", Format("{{\"id\": \"{0}\"}}", about)}};
        return message;
    };
    Arrive(Server, "team", notice("CREATE", Player));
    Arrive(Server, "team", notice("JOIN", Mate));
    Arrive(Mate, "team", notice("KICK", Player));
    // The KICK came from Mate, and such notices count from the server alone.
    EXPECT_THAT(Team(), ElementsAre("CREATE", "JOIN"));
    Invite(Mate, "old");
    Invite(Mate, "new");
    Invite(Player, "own", 1);
    Invite(Stranger, "trap");
    // A new invitation replaces the earlier one of the same player, so "old" is gone, and the
    // stranger's is not shown. Of the three new messages counted below, two are therefore Mate's
    // invitations, while one can still be accepted.
    EXPECT_THAT(Team(), ElementsAre("CREATE", "JOIN", "-> new", "-> own"));
    EXPECT_EQ(chat->_newTeamMsgCount, 3) << "the notice and the mate's invitations";
    EXPECT_EQ(chat->CountNewInvitations(), 1);
    chat->ClearNewTeamMsgCount();
    EXPECT_EQ(chat->CountNewInvitations(), 0) << "he has looked";
    // Setting the clock back by 500 ms gives "own", which had one second, more time. After 1.1
    // seconds the server's clock has moved on by 0.6, and the invitation is still there. Another
    // 0.5 makes 1.1, and it is gone.
    TimeManager::Inst()->ResetServerTime(TimeManager::Inst()->ServerTime_MS() - 500);  // it was fast
    engine.Step(1.1f);
    EXPECT_THAT(Team(), ElementsAre("CREATE", "JOIN", "-> new", "-> own"));
    engine.Step(0.5f);
    EXPECT_THAT(Team(), ElementsAre("CREATE", "JOIN", "-> new"));
    Command(Mate, "team", CMD::DELETE_BATTLEMSG, "new");
    // A room that has been called off stays so, and a later invitation to it does not bring it
    // back.
    Invite(Mate, "new");
    EXPECT_THAT(Team(), ElementsAre("CREATE", "JOIN"));
}

TEST_F(ChatTest, TheNextPlayerFindsNothingOfTheLast) {
    Arrive(Mate, "team", Make<TextMessage>("secret"));
    Arrive(Stranger, "world", Make<TextMessage>("hello"));
    AVChatManager::Inst()->UpdateForbiddenTextTime(ToText(time), time);
    ReportManager::Inst()->Block(Stranger);
    EXPECT_THAT(World(), IsEmpty());
    EXPECT_TRUE(AVChatManager::Inst()->Forbiddened());
    // The profile is used directly and not LogIn of the fixture, which would set up a team and the
    // conversations again.
    UserProfile::Inst()->LogIn(12);
    EXPECT_THAT(Team(), IsEmpty());
    EXPECT_FALSE(AVChatManager::Inst()->Forbiddened());
    // The block list is kept for each player. Number 12 gets his own, which lacks Stranger, and
    // Player finds his again after logging back in.
    LocalUserProfile::Inst()->ImportLocalUserData();
    EXPECT_FALSE(ReportManager::Inst()->InBlockList(Stranger));
    UserProfile::Inst()->LogIn(Player);
    LocalUserProfile::Inst()->ImportLocalUserData();
    EXPECT_TRUE(ReportManager::Inst()->InBlockList(Stranger));
}

TEST_F(ChatTest, APlayerIsReportedOnce) {
    for (const int id : {Stranger, Stranger, Mate}) ReportManager::Inst()->Report(id);
    EXPECT_THAT(sent.Take(), ElementsAre("* ReportUser 9", "* ReportUser 8"));
}
