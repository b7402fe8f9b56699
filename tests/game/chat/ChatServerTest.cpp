/*
 * Runs a real chat server, the game's own client and hand-driven devices in one process and checks
 * what reaches whom. The game plays Ana, while Ben and Cem are devices. The fixture writes the
 * players' files, starts the server on them and collects in received what the game hears. Time and
 * packets move on in Go, so a test acts, calls Go and then looks.
 */
#include "localserver/chat/ChatServer.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/chat/AV.h"
#include "game/chat/AVParams.h"
#include "game/common/Identifys.h"
#include "game/common/assets/ABManager.h"
#include "tests/game/StepUntil.h"
#include "tests/game/TestFolders.h"
#include "tests/game/chat/ChatDevice.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

constexpr int Ana = 101, Ben = 102, Cem = 103;
const Text World = Conversations::World;

struct ChatServerTest : testing::Test {
    // Ana's file gets the secret of this very device, because the game logs in as her with it. Ben
    // and Cem get the secret that ChatDevice uses by default. The files are written before Start,
    // so the server finds its players from the beginning.
    ChatServerTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"filterwords"});
        AddPlayer("ana", Ana, Identifys::DeviceSecret());
        AddPlayer("ben", Ben, "of his device");
        AddPlayer("cem", Cem, "of his device");
        Identifys::SetUserId("ana");
        AV::OnMessageReceived.Add(onReceived);
        Start();
    }
    // The event outlives the fixture, and the callback holds its this pointer, so it has to be
    // taken off before the next test.
    ~ChatServerTest() override { AV::OnMessageReceived.Remove(onReceived); }

    void AddPlayer(const std::string& userId, int id, const Text& secret) {
        const Json profile = Json::Object{{"id", id}, {"UserAlias", "Captain " + userId}};
        const Json file = Json::Object{{"profile", profile}, {"secrets", Json::Object{{"phone", secret}}}};
        Files::Write(folder + "/" + userId + ".json", file.Write());
    }
    // Port 0 lets the system choose a free port, which may differ after a restart, so the game is
    // told the port anew at each start. For these tests the room "of ben" belongs to ben, and
    // nobody else may call it off.
    void Start() {
        const auto mayCallOff = [](const Text& userId, const Text& room) { return room == "of " + userId; };
        server = std::make_unique<ChatServer>(0, folder, ChatServerOptions{.mayCallOff = mayCallOff});
        AVParams::Inst().RealtimeServer = "127.0.0.1";
        AVParams::Inst().Port = server->Port();
    }
    // One step is 0.05 seconds for the engine, so the default of ten makes half a second. The
    // server comes last in a step, so its reply to something sent in the same step is seen in a
    // later one at the earliest. A test may have put the server away, hence the check for null.
    void Go(int steps = 10) {
        for (int i = 0; i < steps; ++i) {
            engine.Step(0.05f);
            for (const auto& device : devices) device->Update();
            if (server) server->Update();
        }
    }
    // The steps give the greeting and the log-in time to pass, but success is not checked here, as
    // some tests want it to fail. The device lives on the heap, so the reference survives further
    // connections, until devices is cleared.
    ChatDevice& Connect(const char* userId, const Text& secret = "of his device") {
        ChatDevice& device =
            *devices.emplace_back(std::make_unique<ChatDevice>(server->Port(), userId, secret));
        Go();
        return device;
    }
    ChatDevice& ConnectToWorld(const char* userId) {
        ChatDevice& device = Connect(userId);
        device.Ask(ChatOperation::Join, {{"conversation", World}});
        Go();
        return device;
    }
    /// A worker thread finds the service for the game.
    void GoUntilConnected() {
        // The limit turns a connection that does not come about into a failed expectation instead
        // of an endless loop.
        for (int i = 0; i < 5000 && !AV::Connected(); ++i) {
            AwaitOthers();
            Go(1);
        }
        EXPECT_TRUE(AV::Connected());
    }
    void LogIn() {
        AV::CreatClient(Ana);
        GoUntilConnected();
        AV::JoinConversation(World);
        Go();
    }
    // The callback fills a local list by reference, so the answer has to come within the steps of
    // Go below.
    std::vector<std::string> History(const Text& conversation) {
        std::vector<std::string> texts;
        AV::QueryHistory(conversation, 20, 0, [&](bool isOk, const AV::History& messages) {
            EXPECT_TRUE(isOk);
            for (const auto& message : messages) texts.push_back(message->TextContent);
        });
        Go();
        return texts;
    }

    TestFolders folders;
    Engine engine;
    // This path is built from folders, and onReceived fills received, so the order of these
    // members matters.
    const std::string folder = folders.root + "/players";
    std::unique_ptr<ChatServer> server;
    std::vector<std::unique_ptr<ChatDevice>> devices;
    std::vector<Ref<TextMessage>> received;
    const Callable<void(TextMessage*)> onReceived = [this](TextMessage* message) {
        received.push_back(message);
    };
};

}  // namespace

TEST_F(ChatServerTest, PlayersTalkInWorldChat) {
    LogIn();
    ChatDevice& ben = ConnectToWorld("ben");
    Connect("cem");
    const auto hello = AV::SendTextMessage("Hello, is anybody there?", false, World);
    // A message has no id until the service has answered, which needs at least one step.
    EXPECT_TRUE(hello->Id.IsNone());
    ben.Say(World, TextMessage("Me"));
    Go();
    EXPECT_FALSE(hello->Id.IsNone());
    EXPECT_THAT(ben.Heard(), ElementsAre("Hello, is anybody there?"));
    EXPECT_THAT(devices[1]->Heard(), IsEmpty()) << "he has not joined";
    // The one message is Ben's "Me". The game does not get its own words back through this event,
    // just as Ben does not hear his own above.
    ASSERT_THAT(received, SizeIs(1));
    EXPECT_EQ(received[0]->SenderClientId, AV::GetClientId(Ben));
    // The two were sent in the same steps over different connections, so their order is left open.
    EXPECT_THAT(History(World), testing::UnorderedElementsAre("Hello, is anybody there?", "Me"));
}

TEST_F(ChatServerTest, TheServiceSaysWhoSpeaks) {
    LogIn();
    ChatDevice& ben = ConnectToWorld("ben");
    // Ben claims Ana's id and name, a VIP mark and a command. The service has to put its own
    // knowledge in place of them: id 102, the name from Ben's file, no VIP mark and no "cmd"
    // attribute.
    TextMessage forged("I am your commander");
    forged.IsVip = true;
    forged.Attributes = {{"extra", R"({"id": "101", "name": "Captain ana"})"}, {"cmd", "UPDATE_GROUP"}};
    ben.Say(World, forged);
    Go();
    ASSERT_THAT(received, SizeIs(1));
    EXPECT_FALSE(received[0]->IsVip);
    const Json attributes =
        Json::Object{{"type", "ChatRoom"}, {"extra", R"({"id":"102","avatar":"","name":"Captain ben"})"}};
    EXPECT_EQ(received[0]->Write()["_lcattrs"].Write(), attributes.Write());
}

TEST_F(ChatServerTest, NothingIsLostOrDoubledWhenTheServiceIsAwayForAWhile) {
    LogIn();
    ConnectToWorld("ben").Say(World, TextMessage("before"));
    Go();
    server = nullptr;
    devices.clear();
    Go();
    EXPECT_EQ(AV::Status(), AVStatus::Reconnecting);
    // This is sent while no server is there, so it has to be kept by the game and go out after the
    // reconnection. That is why the history has it behind "after".
    const auto waiting = AV::SendTextMessage("meanwhile", false, World);
    Start();
    ConnectToWorld("ben").Say(World, TextMessage("after"));
    GoUntilConnected();
    Go();
    EXPECT_FALSE(waiting->Id.IsNone());
    // These are "before" and "after". Three would mean that catching up after the break had
    // brought "before" a second time.
    ASSERT_THAT(received, SizeIs(2));
    EXPECT_EQ(received[1]->TextContent, "after");
    EXPECT_THAT(History(World), ElementsAre("before", "after", "meanwhile"));
    EXPECT_THAT(devices[0]->Heard(), ElementsAre("meanwhile"));
}

TEST_F(ChatServerTest, TheServerSpeaksToOnePlayer) {
    LogIn();
    ChatDevice& ben = ConnectToWorld("ben");
    Players players(folder);
    // Waking a player announces what is stored, and the new file is written by Save, so the
    // message comes after that and not after this call. It comes from client id 0, which stands
    // for the server.
    players.Wake(Ana);
    Go();
    EXPECT_THAT(received, IsEmpty()) << "nothing is stored yet";
    players.Save();
    Go();
    ASSERT_THAT(received, SizeIs(1));
    EXPECT_EQ(received[0]->SenderClientId, AV::GetClientId(0));
    EXPECT_THAT(ben.messages, IsEmpty());
}

TEST_F(ChatServerTest, ATeamTalksAmongItself) {
    Players players(folder);
    Team& team = players.CreateTeam(Ana, 0);
    team.name = "Storks";
    team.conversation = Conversations::NewOf(Ana);
    players.Save();
    const Text conversation = team.conversation;
    LogIn();
    ChatDevice &ben = Connect("ben"), &cem = ConnectToWorld("cem");
    AV::SendTextMessage("anybody here?", false, conversation);
    ben.Say(conversation, TextMessage("let me in"));
    ben.Ask(ChatOperation::History, {{"conversation", conversation}, {"limit", 20}});
    Go();
    // Ben is not in the team yet, so he gets neither the live message nor the history he asked
    // for.
    EXPECT_THAT(ben.messages, IsEmpty());

    // Forty steps are two seconds, so even a join time cut down to a whole second lies after
    // "anybody here?", which Ben must not see.
    Go(40);  // times in teams are whole seconds
    team.Join(Ben, static_cast<double>(Time::UtcMilliseconds()) / 1000);
    players.Save();
    Go();
    EXPECT_EQ(ben.messages.size(), 1) << "he hears what has changed in his team";
    AV::SendTextMessage("welcome", false, conversation);
    Go();
    ben.Ask(ChatOperation::History, {{"conversation", conversation}, {"limit", 20}});
    ben.Say(conversation, TextMessage("thank you"));
    Go();
    // The first is the news of the changed team, the second "welcome" came live, and the third is
    // the copy that the history request brought.
    EXPECT_THAT(ben.Heard(), ElementsAre(testing::_, "welcome", "welcome")) << "nothing from before he came";
    // Ben's "thank you" is the one that counts. Ana's own two messages do not make her
    // conversation unread.
    EXPECT_EQ(AV::GetConversation(conversation)->UnreadCount, 1);
    AV::ReadMsg(conversation);
    Go();

    team.Leave(Ben);
    players.Save();
    // The list is emptied before the next steps, so whatever the service sent him about his
    // leaving, or after it, would show up below.
    ben.messages.clear();
    ben.Say(conversation, TextMessage("I am still here"));
    AV::SendTextMessage("has he gone?", false, conversation);
    Go();
    EXPECT_THAT(ben.messages, IsEmpty());
    EXPECT_THAT(cem.messages, IsEmpty());
    EXPECT_THAT(History(conversation), ElementsAre("anybody here?", "welcome", "thank you", "has he gone?"));

    const std::string chats = folder + "/chat";
    EXPECT_THAT(Files::List(chats), ElementsAre(conversation.Str() + ".txt"));
    team.Leave(Ana);
    players.Save();
    // When the last member has left, saving the players also removes the file of the team's chat,
    // without a step of the server.
    EXPECT_THAT(Files::List(chats), IsEmpty());
}

TEST_F(ChatServerTest, WhoLeadsABattleCallsItOff) {
    Players players(folder);
    Team& team = players.CreateTeam(Ana, 0);
    team.conversation = Conversations::NewOf(Ana);
    team.Join(Ben, 0);
    players.Save();
    LogIn();
    ChatDevice& ben = Connect("ben");
    // Six commands go out, two kinds for three rooms. By the rule in Start Ben may call off "of
    // ben" alone, so two get through, one of each kind.
    for (const CMD command : {CMD::CANCEL_TEAMBATTLE, CMD::DELETE_BATTLEMSG})
        for (const char* room : {"of ana", "of cem", "of ben"})
            ben.Say(team.conversation, CmdTextMessage(room, command));
    Go();
    std::vector<Text> rooms;
    for (const auto& message : received) rooms.push_back(message->TextContent);
    EXPECT_THAT(rooms, ElementsAre("of ben", "of ben"));
}

TEST_F(ChatServerTest, WhatOneHasReadOutlivesTheServer) {
    Players players(folder);
    Team& team = players.CreateTeam(Ana, 0);
    team.conversation = Conversations::NewOf(Ana);
    team.Join(Ben, 0);
    players.Save();
    const Text conversation = team.conversation;
    // Replacing the conversations in memory by ones read afresh from the folder leaves just what
    // was on disk. The client, the devices and the server go first, so that nobody uses the old
    // ones meanwhile.
    const auto restart = [&] {
        AV::Logout();
        devices.clear();
        server = nullptr;
        Conversations::Of(folder) = Conversations(folder);
        Start();
    };
    // These go straight into the store, past the server and its limit on floods. A conversation
    // keeps its last Length messages, so that is the most that can be unread, though 400 were
    // said.
    for (int i = 0; i < 400; ++i)
        Conversations::Of(folder).Say(conversation, {.sender = Ben, .message = TextMessage("spam").Write()});
    restart();
    LogIn();
    EXPECT_EQ(AV::GetConversation(conversation)->UnreadCount, Conversation::Length);
    AV::ReadMsg(conversation);
    Connect("ben").Say(conversation, TextMessage("one more"));
    Go();
    restart();
    LogIn();
    EXPECT_EQ(AV::GetConversation(conversation)->UnreadCount, 1);
}

TEST_F(ChatServerTest, WhatNoGameDoesReachesNobody) {
    LogIn();
    ChatDevice& ben = ConnectToWorld("ben");
    const Text ofAna = Conversations::OfPlayer(Ana);
    ben.Say(ofAna, TextMessage("psst"));
    ben.Say(Conversations::OfPlayer(Ben), CmdTextMessage("", CMD::EXE_LUA));
    ben.Say(World, CmdTextMessage("", CMD::UPDATE_PROFILE));
    ben.Say(World, BattleTextMessage());
    ben.Say(World, TextMessage("  \n "));
    ben.Ask(ChatOperation::History, {{"conversation", ofAna}, {"limit", 20}});
    ben.Ask(ChatOperation::Read, {{"conversation", ofAna}});
    Go();
    // One answer belongs to the Join in ConnectToWorld, the other seven to the five messages and
    // two requests above. The Join comes first and succeeded, so the loop below starts at 1.
    EXPECT_THAT(ben.answers, SizeIs(8));
    for (size_t i = 1; i < ben.answers.size(); ++i) EXPECT_EQ(ben.answers[i]["isDone"], Json(false)) << i;
    // A well-formed request that is not allowed is refused, but the connection stays open. Packets
    // that make no sense end it, as WhoIsNoGameIsSentAway shows.
    EXPECT_FALSE(ben.isGone);
    EXPECT_THAT(received, IsEmpty());
    ben.Say(World, TextMessage("bastard" + std::string(500, 'a')));
    Go();
    ASSERT_THAT(received, SizeIs(1));
    // The text is cut to 100 characters and the bad word is masked letter by letter: 7 stars and
    // 93 of the 500 letters.
    EXPECT_EQ(received[0]->TextContent, "*******" + std::string(93, 'a'));
}

TEST_F(ChatServerTest, WhoIsNoGameIsSentAway) {
    const std::string deep = std::string(5000, '[');
    // The last text contains a zero byte, so its length of 3 is given, or the string would end
    // after the first byte. The LogIn packet comes from a device that is already in as Ben.
    for (const std::string& text :
         {std::string(), std::string("hello"), deep, std::string("[]"), std::string("{}"),
          std::string(20'000, ' '), std::string(R"({"do": "Answer"})"),
          std::string(R"({"do": "LogIn", "user": "ana"})"), std::string("\xff\0\x80", 3)}) {
        ChatDevice& vandal = Connect("ben");
        EXPECT_TRUE(vandal.isIn);
        vandal.SendText(text);
        Go();
        EXPECT_TRUE(vandal.isGone) << text.substr(0, 100);
    }
    // These fail at the log-in itself: a wrong secret, an id that would lead out of the players'
    // folder, and a player without a file. The LogIn after them shows that the server still works.
    EXPECT_FALSE(Connect("ana", "another secret").isIn);
    EXPECT_FALSE(Connect("../ana").isIn);
    EXPECT_FALSE(Connect("nobody").isIn);
    LogIn();
}

TEST_F(ChatServerTest, DamagedPacketsHurtNobody) {
    LogIn();
    const std::string packets[] = {
        R"({"do":"Say","ask":1,"conversation":"world","message":{"_lctype":-1,"_lctext":"Hi"},"key":"k"})",
        R"({"do":"Say","ask":1,"conversation":"team-102-7","message":{"_lctype":14,"_expire":17,"_teamId":3}})",
        R"({"do":"History","ask":2,"conversation":"world","limit":20,"since":0})",
        R"({"do":"Join","ask":3,"conversation":"world"})",
        R"({"do":"Read","ask":[],"conversation":"player-102"})"};
    // The seed is fixed, so a failure can be repeated with the same packets.
    Random random(7);
    for (int i = 0; i < 500; ++i) {
        std::string packet = packets[i % std::size(packets)];
        // Three times a packet loses up to 9 characters or gets one replaced by a random byte. The
        // shortest packet has 44 characters, so at least 17 are left and there is still a place to
        // choose.
        for (int j = 0; j < 3; ++j) {
            const auto place = static_cast<size_t>(random.Range(0, static_cast<int>(packet.size())));
            random.Unit() < 0.3f ? packet.erase(place, 9)
                                 : packet.replace(place, 1, 1, static_cast<char>(random.Range(0, 256)));
        }
        // The service may have closed the connection over the last packet. A new device then takes
        // its place, so that the damage meets a player who is logged in and not a dead connection.
        if (devices.empty() || devices.back()->isGone) devices.clear(), Connect("ben");
        devices.back()->SendText(packet);
        Go(1);
    }
    EXPECT_TRUE(AV::Connected());
    AV::SendTextMessage("Hello", false, World);
    Go();
    EXPECT_THAT(History(World), testing::Contains("Hello"));
}

TEST_F(ChatServerTest, APlayerIsOnOneDevice) {
    LogIn();
    // The handler is not removed after the test, so the counter is static and still exists if the
    // event comes again.
    static int replaced = 0;
    AV::OnReplaced.Add([] { ++replaced; });
    EXPECT_TRUE(Connect("ana", Identifys::DeviceSecret()).isIn);
    EXPECT_EQ(AV::Status(), AVStatus::None);
    EXPECT_EQ(replaced, 1);
    EXPECT_THAT(Conversations::Of(folder).online, ElementsAre(Ana));
}

TEST_F(ChatServerTest, FloodsAreSlowedAndThenStopped) {
    LogIn();
    ChatDevice& ben = ConnectToWorld("ben");
    // Each message is followed by 0.1 seconds, so a hundred are sent in ten, and at most 15 may
    // reach the game.
    for (int i = 0; i < 100; ++i) {
        ben.Say(World, TextMessage(Format("buy gold {0}", i)));
        Go(2);
    }
    EXPECT_THAT(received, SizeIs(testing::Le(15)));
    EXPECT_GT(Players(folder).Find(Ben)->Number("ForbiddenTextTime"), 0);
    const size_t count = received.size();
    // Twenty quiet seconds do not lift the ban that was written to Ben's profile, so the count
    // stays as it was.
    Go(400);
    ben.Say(World, TextMessage("and now?"));
    Go();
    EXPECT_THAT(received, SizeIs(count));
}
