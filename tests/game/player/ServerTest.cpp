/*
 * Runs the client side of the connection against a small local server and checks which requests
 * leave, in what order, and what is kept on disk. A request is queued, a frame sends the queue as
 * one batch, and an answer removes that batch from the player's file and lets the next one go. The
 * fixture plays both ends: Receive and Answer act as the server, while Start, LogIn and Crash act
 * as the game and its player. Kept reads the file as the next run would find it. The last tests
 * check how the values of an answer are combined with what the player did after the batch left.
 */
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/common/assets/ABManager.h"
#include "game/player/net/Server.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/scene/Time.h"
#include "engine/script/LuaEnvironment.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Utils.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/RequestFile.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerDialog.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIMaskPage.h"
#include "game/weapons/CannonRecordMgr.h"
#include "tests/engine/WaitFor.h"
#include "tests/game/store/PostServer.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// With null params it changes nothing and only tells MSG_OccurError, which the listener counts;
// that makes it the plainest answer a batch can get.
constexpr const char* Reply = R"({"jsonrpc": "2.0", "method": "ProcessError", "params": null})";

/// Listens to replies, and does something in the middle of the next one.
struct Listener : Shared {
    int replies = 0;
    // Runs inside the handling of a reply, so a test can switch players or throw at that very
    // point.
    std::function<void()> next;

    void OnReply() {
        ++replies;
        // Emptied before it is called, so it runs once even if it throws or causes another reply.
        if (next) std::exchange(next, nullptr)();
    }
};

// The server is declared before the engine and so outlives it, which matters because the engine
// still sends requests while it ends. The engine is optional so that a test can end it and start
// another on the same files.
struct ServerTest : testing::Test {
    PostServer server;
    // The fields of the last batch received, kept for tests that look beyond the requests.
    PostServer::Form form;
    Text sender;
    std::optional<Engine> engine;
    Ref<Listener> listener;
    // Both pages go with their scene, so these pointers are stale after a load until MakePages is
    // called again.
    UGUIDialogPage* dialog = nullptr;
    UGUIMaskPage* mask = nullptr;

    ServerTest() {
        Start();
        LogIn("ana");
    }

    void Start() {
        // Ends a former engine first, so everything below has to be set up again.
        engine.emplace();
        // Preferences are read anew, as in a fresh run of the game.
        Preferences::Reload();
        AddTemplateReaders();
        Scenes::SetSource([](std::string_view name) { return std::vector{SceneObject::CreateInert(name)}; });
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        ServerConfig::SetUrl(server.Address() + "/ZN4/index.php");
        SceneObject* services = SceneObject::Create("Services");
        // Tests load other scenes, and the connection has to survive them.
        services->KeepAcrossScenes();
        services->Add<TimeManager>();
        services->Add<Server>();
        listener = Make<Listener>();
        Messenger::AddListener(MessengerName::MSG_OccurError, listener.Get(), &Listener::OnReply);
        MakePages();
    }
    void MakePages() {
        SceneObject* ui = SceneObject::Create("UI");
        PageMgr::SetUIParent(ui);
        dialog = AddPage<UGUIDialogPage>("ConfirmPage", ui);
        dialog->Object()->SetActive(false);
        mask = AddPage<UGUIMaskPage>("MaskPage", ui);
        // The mask needs an image for its circle, which no page file supplies here.
        mask->circle = Rectangle::Create("Circle", mask->Object())->Object()->Add<Image>();
    }
    /// Ends the game without any cleaning up.
    void Crash() {
        // The Server goes before its engine does: an orderly end would send what waits, and a
        // crash must not.
        Server::Inst()->Object()->DestroyNow();
        Start();
        // Reads the file of the current player back into the queue.
        Server::Inst()->LoadRPCData();
    }
    void LogIn(const char* userId) {
        Identifys::SetUserId(userId);
        Server::Inst()->LoadRPCData();
    }

    /// The requests of the next batch, without their times. They leave when a frame ends.
    std::vector<std::string> Receive(int milliseconds = 60'000) {
        engine->Step(0);
        form = server.Receive(milliseconds);
        // The batch is encrypted JSON, whose params hold the requests first and the player's id
        // second. If nothing came in time, this ends in an empty list.
        const Text envelope = DESEncryption::Decrypt(form["RPCData"], EmbeddedConfig::Http());
        const Json params = Json::Parse(envelope).value_or(Json())["params"];
        sender = params[1].ToText();
        std::vector<std::string> requests;
        for (size_t i = 0; i < params[0].Size(); ++i) {
            const Json request = *Json::Parse(params[0][i].ToText());
            Json::List values = *request["params"].As<Json::List>();
            // Each request ends with a whole number, its time. It is checked and then dropped, as
            // a test cannot foresee it.
            EXPECT_TRUE(values.back().Is<int64_t>());
            values.pop_back();
            // Gives a name alone, such as Login, or a name with its values, such as
            // PurchaseProduct[5].
            requests.push_back(request["method"].ToText() + (values.empty() ? "" : Json(values).Write()));
        }
        return requests;
    }
    /// The game's clock stands still meanwhile.
    template <class F>
    bool StepUntil(F condition) {
        // The frames take no time, so waiting for the network cannot bring the game to its own
        // timeout.
        return WaitFor(condition, [this] { engine->Step(0); });
    }
    void Answer() {
        // Noted before the answer is sent, because the count could otherwise rise unseen.
        const int before = listener->replies;
        server.Answer(DESEncryption::Encrypt(Reply, EmbeddedConfig::Http()));
        ASSERT_TRUE(StepUntil([&] { return listener->replies > before; }));
    }
    /// Tells the game these values of the profile.
    void AnswerProfile(const Json& values) {
        const Json reply = Json::Object{{"jsonrpc", "2.0"}, {"method", "UpdateProfile"}, {"params", values}};
        server.Answer(DESEncryption::Encrypt(reply.Write(), EmbeddedConfig::Http()));
        // A profile does not reach the listener, so the shrinking file shows that it was handled.
        // The batch must therefore contain a request of ana's that is kept.
        const auto left = Kept("ana").size();
        ASSERT_TRUE(StepUntil([&] { return Kept("ana").size() < left; }));
    }
    /// Fails, so that the player is asked to try again.
    void Fail() {
        server.Answer("", "500 Down");
        ASSERT_TRUE(StepUntil([&] { return dialog->Shown(); }));
    }

    /// The requests that the next run would send.
    std::vector<std::string> Kept(const std::string& userId) {
        std::vector<std::string> kept;
        // A missing file counts as an empty list.
        const auto file = Files::Read(Files::PersistentFolder() + "/" + userId);
        const Json requests = Json::Parse(file.value_or("[]")).value_or(Json());
        for (const Json& each : requests.Items()) {
            const Json request = Json::Parse(each.ToText()).value_or(Json());
            // Only the first value is added, as in PurchaseProduct5 or PurchasePlaneC01.
            kept.push_back(request["method"].ToText() + request["params"][0].ToText());
        }
        return kept;
    }
    /// Makes writing impossible. Files can still be deleted, as on a full disk.
    void FillDisk(bool isFull) {
        // A folder takes the place of the file that is written before the real one is replaced.
        // This works for ana only.
        const std::string written = Files::PersistentFolder() + "/ana.new";
        isFull ? Files::MakeFolder(written) : Files::Delete(written);
    }
};

}  // namespace

TEST_F(ServerTest, MostRequestsWaitForOneThatIsSentAtOnce) {
    EXPECT_TRUE(Client::Request("PurchaseProduct", {5}));
    EXPECT_TRUE(Client::Request("PurchaseProduct", {5}));
    // Both are on disk although nothing has been sent.
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct5", "PurchaseProduct5"));
    const Json kept = *Json::Parse(*Files::Read(Files::PersistentFolder() + "/ana"));
    // Equal purchases must stay distinguishable, or one of them would be dropped.
    EXPECT_NE(kept[0], kept[1]) << "the server would take them for one";
    EXPECT_FALSE(ServerHelper::Inst()->connecting);

    // This one does not wait, and takes along what was queued before it.
    EXPECT_TRUE(Client::Request("GetPlayerInfo", {"7", 0.5, true, Json::List{1}}));
    EXPECT_TRUE(mask->Shown());
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[5]", "PurchaseProduct[5]",
                                       R"(GetPlayerInfo["7",0.5,true,[1]])"));
    // Being sent is not enough to be forgotten; GetPlayerInfo is not kept at all.
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct5", "PurchaseProduct5"));
    const auto expected = std::to_string(62135596800000 + Time::UtcMilliseconds());
    // An exact match is possible because frames without time leave the clock where it was.
    EXPECT_EQ(form["timestamp"], expected);
    EXPECT_EQ(form["platform"] + form["region"] + form["language"] + form["version"],
              "OfficialGlobalEnglish1.0.0");
    Answer();
    EXPECT_THAT(Kept("ana"), IsEmpty());
    EXPECT_FALSE(mask->Shown());
}

TEST_F(ServerTest, OneBatchLeavesAfterTheOther) {
    Client::RequestWithoutMask("Login");
    Client::Request("PurchaseProduct", {1});
    EXPECT_THAT(Receive(), ElementsAre("Login", "PurchaseProduct[1]")) << "they are of the same frame";
    Client::RequestWithoutMask("CheckOnline");
    engine->Step(0);
    Client::RequestWithoutMask("PurchasePlane", {"C01"});
    engine->Step(0);
    // Asked in a later frame than the last request that leaves at once, so it has no batch to join
    // yet.
    Client::Request("PurchaseProduct", {2});
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct1", "PurchasePlaneC01", "PurchaseProduct2"));
    Answer();
    // The two were asked in different frames but waited for the same answer, so they share a
    // batch. PurchaseProduct 2 goes on waiting.
    EXPECT_THAT(Receive(), ElementsAre("CheckOnline", R"(PurchasePlane["C01"])"));
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchasePlaneC01", "PurchaseProduct2"));
    Answer();
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct2"));
}

TEST_F(ServerTest, WhateverIsNoReplyIsSentAgain) {
    const auto encipher = [](const char* text) {
        return DESEncryption::Encrypt(text, EmbeddedConfig::Http()).Str();
    };
    Client::Request("PurchasePlane", {"C01"});
    EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C01"])"));
    Client::Request("CheckOnline");
    // An error status, then bodies that do not decrypt to a JSON object, then objects that break
    // the format: a version given as a number and a method without params. Each row ends with the
    // message expected in the dialog.
    const std::tuple<const char*, std::string, const char*> answers[] = {
        {"500 Down", encipher(Reply), "ConnectFailedMsg"},
        {"200 OK", "<html>Please log in to this network</html>", "1555"},
        {"200 OK", "", "1555"},
        {"200 OK", "0123456789ABCDEF", "1555"},
        {"200 OK", encipher("[]"), "1555"},
        {"200 OK", encipher(R"({"jsonrpc": 2.0, "method": "ProcessError", "params": null})"), "1557"},
        {"200 OK", encipher(R"({"jsonrpc": "2.0", "method": "ProcessError"})"), "1557"}};
    for (const auto& [status, body, message] : answers) {
        server.Answer(body, status);
        ASSERT_TRUE(StepUntil([&] { return dialog->Shown(); })) << body;
        EXPECT_EQ(dialog->Message.Value, message);
        // A broken answer is first explained in a dialog of its own; the offer to try again
        // follows in the next frame.
        if (dialog->Title.Value == "Error") dialog->OnTapCenterBtn();
        engine->Step(0);
        EXPECT_EQ(dialog->Title.Value, "ConnectFailed");
        EXPECT_FALSE(mask->Shown()) << "the button must be reached";
        // A new request must neither cover the dialog with the mask nor join the batch that
        // failed.
        Client::Request("CheckOnline");
        EXPECT_FALSE(mask->Shown());
        // Closing does not use the dialog up, and the button still tries again.
        dialog->OnTapClose();
        dialog->OnTapCenterBtn();
        EXPECT_TRUE(mask->Shown());
        EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C01"])"));
        EXPECT_THAT(Kept("ana"), ElementsAre("PurchasePlaneC01"));
    }
    EXPECT_EQ(listener->replies, 0);
    Answer();
    // One CheckOnline was asked before the loop and one in each of its seven rounds; they waited
    // until the first batch was answered.
    EXPECT_EQ(Receive().size(), 8);
}

TEST_F(ServerTest, ALateAnswerCountsAsNone) {
    Client::Request("Login");
    Receive();
    // The limit is 30 seconds: nothing after 29, the dialog after one more.
    engine->Step(29);
    EXPECT_FALSE(dialog->Shown());
    engine->Step(1);
    engine->Step(0);
    EXPECT_TRUE(dialog->Shown());
    dialog->OnTapCenterBtn();
    EXPECT_THAT(Receive(), ElementsAre("Login"));
    Answer();
    EXPECT_EQ(listener->replies, 1);
}

TEST_F(ServerTest, TheRetryDialogComesWhenItCanBeSeen) {
    auto* battle = SceneObject::Create("Battle")->Add<BattleManager>();
    // Two dialogs are waiting before the connection fails, and the offer to try again has to queue
    // behind them.
    ServerDialog::Show("News", "NewsMsg", "", {"Ok"});
    ServerDialog::Show("More", "MoreMsg", "", {"No"}, {"Yes"});
    engine->Step(0);
    Client::Request("Login");
    Receive();
    server.Answer("", "500 Down");
    // The dialog is showing the news already, so the end of the connection is what can be waited
    // for.
    EXPECT_TRUE(StepUntil([] { return !ServerHelper::Inst()->connecting; }));
    EXPECT_EQ(dialog->Title.Value, "News");
    dialog->OnTapCenterBtn();
    engine->Step(0);
    EXPECT_EQ(dialog->Title.Value, "More");
    dialog->OnTapLeftBtn();
    // Holds back ordinary dialogs such as "Last", but not the offer to try again.
    ServerDialog::SetOnTheWay(true);
    ServerDialog::Show("Last", "LastMsg", "", {"Ok"});
    engine->Step(0);
    EXPECT_FALSE(dialog->Shown()) << "a battle goes on";
    // The battle is over for the player, so the offer may come, ahead of "Last", which is still
    // held.
    battle->OverPageReady = true;
    engine->Step(0);
    EXPECT_EQ(dialog->Title.Value, "ConnectFailed");

    Scenes::Load("Level3");
    // The load took the open dialog away unanswered, so it has to come back in a scene where it
    // can be seen.
    engine->Step(0);
    MakePages();
    engine->Step(0);
    EXPECT_FALSE(dialog->Shown()) << "the next scene is on its way";
    Scenes::Load("Level1");
    engine->Step(0);
    MakePages();
    engine->Step(0);
    ASSERT_TRUE(dialog->Shown());
    dialog->OnTapCenterBtn();
    EXPECT_THAT(Receive(), ElementsAre("Login"));
    ServerDialog::SetOnTheWay(false);
    engine->Step(0);
    EXPECT_EQ(dialog->Title.Value, "Last") << "he is in the hangar";
}

TEST_F(ServerTest, ACrashLosesAndDoublesNothing) {
    // Two requests are sent but unanswered and two have not left; all four must survive, in the
    // order he made them.
    Client::Request("PurchaseProduct", {1});
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    Client::Request("PurchaseProduct", {2});
    Client::Request("PurchasePlane", {"C02"});  // this request has not left yet
    Crash();
    EXPECT_THAT(Kept("ana"),
                ElementsAre("PurchaseProduct1", "PurchasePlaneC01", "PurchaseProduct2", "PurchasePlaneC02"));
    Client::RequestWithoutMask("Login");
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[1]", R"(PurchasePlane["C01"])", "PurchaseProduct[2]",
                                       R"(PurchasePlane["C02"])", "Login"));
    Answer();
    Crash();
    Client::RequestWithoutMask("Login");
    // What was answered before the second crash must not be sent again.
    EXPECT_THAT(Receive(), ElementsAre("Login"));
}

TEST_F(ServerTest, ACrashTakesNothingThatHeHasAlreadySpent) {
    // This request leaves at once and yet is kept, since the purchase after it may be paid with
    // what it brought.
    Client::RequestWithoutMask("CollectResource", {"b1"});
    Receive();
    Client::Request("PurchaseProduct", {1});
    Crash();
    Client::RequestWithoutMask("Login");
    EXPECT_THAT(Receive(), ElementsAre(R"(CollectResource["b1"])", "PurchaseProduct[1]", "Login"));
}

TEST_F(ServerTest, ACrashTakesNoGiftThatIsGoneTomorrow) {
    // Unlike Login, these two stay in the file after being sent, so an unanswered gift is asked
    // for again.
    Client::Request("ReceiveMonthlyReward");
    Client::Request("CheckBulletin", {3});
    Receive();
    Crash();
    Client::RequestWithoutMask("Login");
    EXPECT_THAT(Receive(), ElementsAre("ReceiveMonthlyReward", "CheckBulletin[3]", "Login"));
}

TEST_F(ServerTest, WhatWasAskedOfOneServerNeverReachesAnother) {
    // Ends the run without sending, as Crash does, and starts one that visits the given host, or
    // plays on his own server without one.
    const auto restart = [this](const char* host = nullptr) {
        Server::Inst()->Object()->DestroyNow();
        Start();
        if (host) Identifys::VisitHost(host);
        Server::Inst()->LoadRPCData();
        Client::RequestWithoutMask("Login");
    };
    Client::Request("PurchaseProduct", {1});
    restart("ben's");
    // The purchase made at home stays there, although the player is the same.
    EXPECT_THAT(Receive(), ElementsAre("Login"));
    EXPECT_EQ(sender, "ana");
    LogIn("anas-tablet");  // he plays on as her there
    Client::Request("PurchaseProduct", {2});
    restart("cem's");
    EXPECT_THAT(Receive(), ElementsAre("Login"));
    restart();
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[1]", "Login"));
    EXPECT_EQ(sender, "ana");
    restart("ben's");
    // Each server has its own file and also its own player id, which the game remembers between
    // visits.
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[2]", "Login"));
    EXPECT_EQ(sender, "anas-tablet");
}

TEST_F(ServerTest, AGuestLogsInAgainWhenAnotherServerAnswers) {
    Identifys::VisitHost("ben's");
    LogIn("ana");
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    EXPECT_EQ(form["host"], Identifys::Host().Str());
    // This status means that somebody else's server answers at the address, so sending again would
    // be pointless.
    server.Answer("", "410 Gone");
    ASSERT_TRUE(StepUntil([&] { return dialog->Shown(); }));
    EXPECT_EQ(dialog->Message.Value, "OtherServer");
    dialog->OnTapCenterBtn();
    engine->Step(0);
    EXPECT_TRUE(Scenes::IsLoaded("Level1"));
    // The load of Level1 took the pages along.
    MakePages();
    engine->Step(0);
    EXPECT_FALSE(dialog->Shown()) << "nothing is tried again";
    LogIn("ana");  // his host is back
    Client::RequestWithoutMask("Login");
    // The purchase was not answered by its own server, so it was kept and goes out once he logs in
    // there.
    EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C01"])", "Login"));
}

TEST_F(ServerTest, ReloadQueuesNothingTwice) {
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    Client::Request("PurchaseProduct", {1});
    // The first batch is under way, and the file still holds its request as well as the waiting
    // one. Neither may be queued a second time.
    Server::Inst()->LoadRPCData();
    Client::RequestWithoutMask("Login");
    Fail();
    Client::Request("PurchaseProduct", {2});
    // The same again while the dialog waits for the player.
    Server::Inst()->LoadRPCData();
    Client::RequestWithoutMask("Login");
    dialog->OnTapCenterBtn();
    EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C01"])"));
    Answer();
    // Both Logins are there because each was asked for; only requests from the file are held to
    // one copy.
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[1]", "Login", "PurchaseProduct[2]", "Login"));
    Answer();
    EXPECT_THAT(Kept("ana"), IsEmpty());
}

TEST_F(ServerTest, AReplyCanBringAnotherPlayer) {
    // Leaves a request in ben's file as if from an earlier run; 9 is its value and 1 its time.
    RequestFile("ben").Add(R"({"method": "PurchaseProduct", "params": [9, 1]})");
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    Client::Request("PurchasePlane", {"C02"});
    // The player changes while ana's answer is still being handled, so the rest of that work must
    // not touch ben's queue or file.
    listener->next = [] {
        ZQ::Utils::SwitchAccount("ben");
        Server::Inst()->LoadRPCData();
        Client::RequestWithoutMask("Login");
    };
    Answer();
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[9]", "Login"));
    EXPECT_EQ(sender, "ben");
    // C01 was answered and is gone, and C02 waits for ana's return instead of being sent in ben's
    // name.
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchasePlaneC02"));
    EXPECT_THAT(Kept("ben"), ElementsAre("PurchaseProduct9"));
    Answer();
    // A short wait is enough here to see that no batch follows.
    EXPECT_THAT(Receive(50), IsEmpty());
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchasePlaneC02"));
    EXPECT_THAT(Kept("ben"), IsEmpty());
}

TEST_F(ServerTest, APlayerWhoLeavesTakesHisRequestsAlong) {
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    Fail();
    ZQ::Utils::SwitchAccount("ben");
    // A name that leads out of the folder would make the file of requests end up elsewhere.
    EXPECT_THROW(ZQ::Utils::SwitchAccount("../ben"), Error);
    // The dialog is about ana's batch, and its button must not send that batch for ben.
    dialog->OnTapCenterBtn();
    engine->Step(0);
    MakePages();
    engine->Step(0);
    EXPECT_FALSE(dialog->Shown());
    LogIn("ben");
    Client::Request("Login");
    EXPECT_THAT(Receive(), ElementsAre("Login"));
    EXPECT_EQ(sender, "ben");

    ZQ::Utils::SwitchAccount("ana");  // while the request is being sent
    // The player is ana already but her requests are not loaded, so nothing may be queued until
    // she logs in.
    EXPECT_FALSE(Client::Request("PurchaseProduct", {3})) << "a page of ben's";
    EXPECT_FALSE(mask->Shown());
    LogIn("ana");
    Client::Request("Login");
    EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C01"])", "Login"));
    EXPECT_EQ(sender, "ana");
}

TEST_F(ServerTest, AFailingReplyEndsItsBatch) {
    Client::Request("PurchasePlane", {"C01"});
    Receive();
    listener->next = [] { throw Error("for the log"); };
    Answer();
    // An exception from a listener does not bring the batch back, or it would be sent and would
    // fail again without end.
    EXPECT_THAT(Kept("ana"), IsEmpty());
    Client::Request("Login");
    EXPECT_THAT(Receive(), ElementsAre("Login"));
}

TEST_F(ServerTest, WhatWaitsIsSentAtAPauseAndAtTheEnd) {
    Client::Request("PurchaseProduct", {1});
    // Coming back from a pause sends nothing.
    Scenes::TellPause(false);
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct1"));
    // Going into one sends at once, within this call.
    Scenes::TellPause(true);
    EXPECT_TRUE(ServerHelper::Inst()->connecting) << "no frame may follow";
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[1]"));
    Answer();
    Client::Request("PurchaseProduct", {2});
    // The end of the engine waits for an answer, so another thread has to play the server.
    std::jthread other([&] {
        form = server.Receive();
        server.Answer("too late");
    });
    engine.reset();
    // The thread writes the form, so it must have finished before the form is read.
    other.join();
    EXPECT_TRUE(form.contains("RPCData"));
    // An answer that is no valid reply removes nothing, and the next run will send the request
    // again.
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct2"));
}

TEST_F(ServerTest, ScriptsAskToo) {
    const auto lua = Make<LuaEnvironment>();
    lua->Expose([](const ClassInfo&) { return true; });
    lua->Run(
        "Client.Request('PurchaseProduct', {5}); Client.RequestWithoutMask('GetPlayerInfo', {'7', 0.5})");
    // Lua tables of values arrive as lists, and the second call takes the first along.
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[5]", R"(GetPlayerInfo["7",0.5])"));
    Answer();
}

TEST_F(ServerTest, AFullDiskLosesAndDoublesNothing) {
    Client::Request("PurchaseProduct", {1});
    FillDisk(true);
    // A file that only takes up space, to be given up when writing fails.
    const std::string spare = Files::PersistentFolder() + "/requests.spare";
    EXPECT_TRUE(Files::Exists(spare));
    Client::Request("PurchaseProduct", {2});  // otherwise the request would be lost with the game
    EXPECT_FALSE(Files::Exists(spare)) << "its space may be enough";
    // What cannot be saved is sent without waiting, so even a plain purchase leaves by itself.
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[1]", "PurchaseProduct[2]"));
    Client::Request("PurchaseProduct", {3});
    Answer();
    EXPECT_THAT(Receive(), ElementsAre("PurchaseProduct[3]"));
    FillDisk(false);
    Client::Request("PurchaseProduct", {4});
    // The unanswered third purchase could not be saved when it was made; the first write that
    // works brings it in with the fourth.
    EXPECT_THAT(Kept("ana"), ElementsAre("PurchaseProduct3", "PurchaseProduct4")) << "all is put right";
    FillDisk(true);
    Client::Request("Login");
    Answer();
    Receive();
    Answer();
    // Nothing can be written, but a file without requests can be deleted, so answered ones do not
    // come back.
    EXPECT_THAT(Kept("ana"), IsEmpty());
    EXPECT_TRUE(Files::Exists(spare));
}

TEST_F(ServerTest, ADamagedFileLosesOnlyWhatIsDamaged) {
    const std::string path = Files::PersistentFolder() + "/eva";
    // The second value holds a quote and a brace, so the requests cannot be told apart by merely
    // counting such characters.
    const auto request = [](int count) {
        return R"({"method":"PurchaseProduct","params":[)" + std::to_string(count) + R"(,"\"{",7]})";
    };
    for (int i = 1; i <= 3; ++i) RequestFile("eva").Add(request(i));
    const std::string whole = *Files::Read(path);
    // Searching from a third of the file on finds the name in the second of three equally long
    // requests.
    const size_t middle = whole.find("PurchaseProduct", whole.size() / 3);
    std::string torn = whole, zeros = whole;
    // Cuts into the third request, as when writing stops early.
    torn.resize(whole.size() - 5);
    // Overwrites 20 characters of the second request with zero bytes.
    zeros.replace(middle, 20, 20, '\0');
    const std::pair<std::string, RequestFile::Requests> cases[] = {
        {whole, {request(1), request(2), request(3)}},
        {torn, {request(1), request(2)}},
        {zeros, {request(1), request(3)}},
        {whole.substr(5), {request(2), request(3)}},
        {"", {}}};
    for (const auto& [content, saved] : cases) {
        Files::Write(path, content);
        EXPECT_EQ(RequestFile("eva").All(), saved) << content;
        // A damaged file is copied unchanged before anything is rewritten, and an empty one counts
        // as damaged too.
        if (content != whole) EXPECT_EQ(Files::Read(path + ".damaged"), content);
    }
}

TEST_F(ServerTest, ALateAnswerUndoesNothingThatWasDoneSince) {
    UserProfile& player = *UserProfile::Inst();
    const auto& planes = *PlaneLevelRecordMgr::Inst();
    const auto& cannons = *CannonRecordMgr::Inst();
    const auto upgrade = [&] {
        // The price is taken here, apart from the upgrade, so gold and level can be followed
        // separately.
        player.SetGold(player.Gold() - 100);
        PlaneLevelRecordMgr::Inst()->UpgradePlane("C01");
    };
    const auto profile = [](int gold, int level, int shells) {
        return Json::Object{{"Gold", gold},
                            {"PlaneLevel", Json(Json::Object{{"C01", level}}).Write()},
                            {"Weapon", Json(Json::Object{{"C2", shells}}).Write()}};
    };
    player.SetGold(1000);
    upgrade();
    Server::Inst()->Flush();
    Receive();
    upgrade();
    Server::Inst()->Flush();
    engine->Step(0);  // these wait for the first answer
    upgrade();
    CannonRecordMgr::Inst()->PurchaseWeapon("C2", nullptr);
    const int bought = cannons.GetAmountLeft("C2");
    ASSERT_GT(bought, 0);

    // This answers the first upgrade only. The two later ones are put on top again: 950 - 200 =
    // 750 gold, level 2 + 2 = 4, and the shells he bought besides the 10.
    AnswerProfile(profile(950, 2, 10));  // there was a gift of 50 coins and 10 shells
    EXPECT_EQ(player.Gold(), 750);
    EXPECT_EQ(planes.GetPlaneLevel("C01"), 4);
    EXPECT_EQ(cannons.GetAmountLeft("C2"), bought + 10);
    EXPECT_EQ(Receive().size(), 1);
    // Now the second upgrade is in the answer and one is left to add: 850 - 100 = 750 and 3 + 1 =
    // 4.
    AnswerProfile(profile(850, 3, 10));
    EXPECT_EQ(player.Gold(), 750);
    EXPECT_EQ(planes.GetPlaneLevel("C01"), 4);
    EXPECT_EQ(cannons.GetAmountLeft("C2"), bought + 10);

    Server::Inst()->Flush();
    EXPECT_EQ(Receive().size(), 2);
    // No later deeds remain, so the values of the server stand as they are and the refused ones
    // vanish.
    AnswerProfile(profile(850, 3, 10));  // both were refused
    EXPECT_EQ(player.Gold(), 850);
    EXPECT_EQ(planes.GetPlaneLevel("C01"), 3);
    EXPECT_EQ(cannons.GetAmountLeft("C2"), 10);
}

TEST_F(ServerTest, WhoeverHearsOfAnAnswerFindsLaterDeedsDone) {
    MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
    OfficerProfile& officer = ProfileMgr::GM_ColSatoProfile();
    // The same map and blueprints serve as the start and as the late answer, so the answer knows
    // nothing of the later deeds.
    const auto answer = [](const char* period) {
        const char* map = R"({"pos": {"a1": {"bt": 2, "code": "1_1"}, "b2": {"bt": 3, "code": "9_2"},
            "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 1000}}})";
        return Json::Object{{"MapStatus", map}, {"Blueprint", R"({"C01": 5})"}, {"ActivityMode", period}};
    };
    TimeManager::InstAC()->ResetServerTime(1e9);
    ProfileImport::ImportData(answer("{}"));
    PlaneLevelRecordMgr::Inst()->UpgradePlane("C01");
    Server::Inst()->Flush();
    Receive();
    // From here to Begin he acts while the batch is under way: empties a building, clears one,
    // beats a boss, spends three blueprints and joins an event.
    EXPECT_GT(map.Collect("b1").costValue, 0);
    map.ClearBuildingAtPosition("a1");
    map.WinBoss("b2", 2);
    BlueprintRecordMgr::Inst()->SubBlueprint("C01", 3);
    officer.Begin(102, "2019-03-04");

    int seen = 0;
    // Looks from inside an event, when listeners read the records. Later deeds must be back in all
    // records by then, not just in the one that the event is about. Of five blueprints, for
    // example, two are left.
    const auto look = [&] {
        ++seen;
        EXPECT_EQ(map.Collect("b1").costValue, 0) << "it is empty";
        EXPECT_FALSE(map.GetMapBuilding("a1"));
        EXPECT_FALSE(map.GetMapBuilding("b2")->IsEnemy());
        EXPECT_EQ(BlueprintRecordMgr::Inst()->GetOwnBlueprint("C01"), 2);
        EXPECT_EQ(officer.Period(), 102);
        EXPECT_TRUE(officer.IsJoined());
    };
    // Two different events, told for different parts of the same answer.
    const Ref<Listener> pages[] = {Make<Listener>(), Make<Listener>()};
    Messenger::AddListener(MessengerName::MSG_LoadMapRecord, pages[0].Get(), &Listener::OnReply);
    Messenger::AddListener(MessengerName::MSG_LoadRecord_Blueprint, pages[1].Get(), &Listener::OnReply);
    for (const auto& page : pages) page->next = look;
    AnswerProfile(answer(R"({"ColSato": {"st": 1, "prd": 102, "wk": "2019-03-04", "stg": 2}})"));
    EXPECT_EQ(seen, 2);
    // The stage is news from the server and is taken over, though the period he began himself also
    // stands.
    EXPECT_EQ(officer.Stage(), 2);
}

TEST_F(ServerTest, WhatIsDoneInTheFrameOfARequestBelongsToIt) {
    UserProfile& player = *UserProfile::Inst();
    player.SetGold(1000);
    const auto buy = [&](const char* plane) {
        player.SetGold(player.Gold() - 100);
        Client::Request("PurchasePlane", {plane});
        // The plane is added after the request was made, but still in its frame, so it has to
        // count as part of that request and vanish if it is refused.
        PlaneRecordMgr::Inst()->AddPlaneAfterPurchaseSuccess(plane);
    };
    const auto answer = [&](int gold, const char* planes) {
        AnswerProfile(Json::Object{{"Gold", gold}, {"OwnerPlanes", planes}});
    };
    const auto planes = [] {
        std::vector<Text> owned;
        PlaneRecordMgr::Inst()->BackupOwnedPlane(owned);
        return owned;
    };
    buy("C02");
    buy("C03");
    EXPECT_EQ(Receive().size(), 2);
    buy("C04");
    engine->Step(0);
    // From 900 the 100 for C04 go off again, which gives 800. C03 was in the answered batch and is
    // not added back.
    answer(900, R"(["C02"])");  // the second was refused
    EXPECT_THAT(planes(), ElementsAre("C02", "C04"));
    EXPECT_EQ(player.Gold(), 800);

    EXPECT_THAT(Receive(), ElementsAre(R"(PurchasePlane["C04"])"));
    buy("C05");  // in the frame in which the answer comes
    // C04 is refused and C05 has not left yet, so again 900 - 100 = 800, with C05 in its place.
    answer(900, R"(["C02"])");
    EXPECT_THAT(planes(), ElementsAre("C02", "C05"));
    EXPECT_EQ(player.Gold(), 800);
    Receive();
    // The answer covers the last purchase, so nothing is taken off or added a second time.
    answer(800, R"(["C02", "C05"])");
    EXPECT_THAT(planes(), ElementsAre("C02", "C05"));
    EXPECT_EQ(player.Gold(), 800);
}
