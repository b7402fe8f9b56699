/*
 * Runs a RoomServer and several clients in one process and checks how rooms are found, shared,
 * returned to and ended. Nothing moves by itself: Go advances the engine, then the devices, then
 * the server, so a test has to let steps pass between a request and a look at its result. An
 * OpenLeader relays what players raise, and each Device notes what reaches it as text to compare.
 * Where a long silence is needed, the tests turn ENet's clock forward instead of waiting.
 */
#include "localserver/battle/rooms/RoomServer.h"

#include <enet/enet.h>
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/PhotonSettings.h"
#include "game/battle/net/PingTester.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/UnitStates.h"
#include "game/common/DeviceSignature.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using namespace Photon;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A leader who passes on all events, until he fails at a rematch.
class OpenLeader : public IRoomLeader {
public:
    explicit OpenLeader(IBattleRoom& room) : _room(room) {}
    void OnJoined(RoomPlayer&) override {}
    void OnLeft(RoomPlayer&) override {}
    void OnEvent(RoomPlayer& sender, uint8_t code, const Boxed& content) override {
        // Sending someone away is an order to the room, with the player's number as content, and
        // is not passed on to the others.
        if (code == PlaneEventCode::KickoutPlayer) return _room.SendAway(content.As<int>());
        // Only notes the failure. The event itself is still passed on, and the error comes with
        // the next Update.
        _fails |= code == PlaneEventCode::Rematch;
        _room.PassOn(sender.ActorNr, code, content);
    }
    void Update(float) override {
        if (_fails) throw Error("there is no such terrain");
    }

private:
    IBattleRoom& _room;
    bool _fails = false;
};

/// The device of one player. It notes each event that it gets: "sender: code content".
class Device : public OnlineRoom {
public:
    explicit Device(const char* userId) {
        LocalPlayer()->UserId = userId;
        LocalPlayer()->NickName = std::string("Captain ") + userId;
    }
    void CallEvent(uint8_t code, const Boxed& content, int senderId) override {
        // Replaces the usual handling of events, so nothing but this note happens. "1: 53 2" is
        // event 53 from player 1 with the content 2.
        heard.push_back(Format("{0}: {1} {2}", senderId, code, content.Or(0)).Str());
    }

    std::vector<std::string> heard;
};

/// A plane on one device.
class Plane : public Shared, public IObserved {
public:
    explicit Plane(Device& device, int actorNr, float itsHeight = 0) : height(itsHeight) {
        // Planes with the same number on two devices share a view id, which makes them the two
        // ends of one view. The test has to hold the plane while its device is updated.
        device.Observe(UnitStates::ViewId(actorNr), this);
    }
    void SerializeState(FieldStream& stream, uint32_t time) override {
        // The same call writes the height on the device that drives the plane and reads it on the
        // others.
        stream(height);
        sentAt = time;
    }

    float height;
    uint32_t sentAt = 0;  // milliseconds on the server's clock
};

/// All players are on this device but the stranger. Vandals are let in so that they can say more.
bool Accepts(const Text& userId, const Text& number, const Text& signature) {
    // The stranger is checked against another secret than the one his device signs with, so his
    // signature does not fit.
    const Text secret = userId == "stranger" ? Text("of his device") : Identifys::DeviceSecret();
    return userId.Str().starts_with("vandal") || signature == DeviceSignature::OfRoomNumber(secret, number);
}

struct RoomServerTest : testing::Test {
    RoomServerTest() { Start(); }

    void Start() {
        const auto makeLeader = [](IBattleRoom& room) { return std::make_unique<OpenLeader>(room); };
        // Port 0 leaves the choice of a free port to the system; the tests ask the server for it.
        // Each start gives a server without rooms.
        server = std::make_unique<RoomServer>(0, makeLeader, RoomServerOptions{.accepts = Accepts});
    }
    void Go(int steps = 8) {
        // Eight steps are 0.4 seconds of engine time. Devices come before the server, so that it
        // can handle a request in the step in which it was sent. Tests may take the server away in
        // between.
        for (int i = 0; i < steps; ++i) {
            engine.Step(0.05f);
            for (const auto& device : devices) device->Update();
            if (server) server->Update();
        }
    }
    Ref<Device> Connect(const char* userId) {
        const auto device = Make<Device>(userId);
        // Being in this list is what keeps a device running. A test that erases one simulates a
        // device that has stopped reacting, while its connection stays open.
        devices.push_back(device);
        device->Connect("127.0.0.1", server->Port());
        Go();
        return device;
    }
    Ref<Device> Create(const char* userId, const RoomOptions& options = {.MaxPlayers = 8, .PlayerTtl = -1}) {
        // With a PlayerTtl of -1, as in the default options, a player who leaves or is lost keeps
        // his place until he is sent away or enters another room.
        const auto device = Connect(userId);
        device->CreateRoom("room", options, "lobby");
        Go();
        return device;
    }

    Engine engine;
    std::unique_ptr<RoomServer> server;
    std::vector<Ref<Device>> devices;
};

std::vector<int> Numbers(const Room& room) {
    // Players who are away but may come back are counted as well.
    std::vector<int> numbers;
    for (const auto& player : room.Players) numbers.push_back(player->ActorNr);
    return numbers;
}

}  // namespace

TEST_F(RoomServerTest, PlayersMeetThroughASearch) {
    const auto maker =
        Create("ana", {.MaxPlayers = 2,
                       .CustomRoomProperties = {{"C0", 3}, {"C4", 5.5f}, {"C7", uint8_t{2}}, {"hidden", 1}},
                       .CustomRoomPropertiesForLobby = {"C0", "C4", "C7"}});
    ASSERT_TRUE(maker->IsInRoom());
    const auto guest = Connect("ben");
    guest->ChangePlayerProperties({{"Plane", "C01"}});
    // None of these finds the room, whose C0 is 3 and C4 is 5.5. Some are false, "hidden" is not
    // offered to the lobby, C1 does not exist, and the rest are not understood: even the OR, which
    // would be true. The request still returns true, because the refusal comes later.
    for (const char* filter : {"C0 = 4", "C0 != 3", "C4 < 5.5", "C0 = 3 AND C4 > 5.5", "hidden = 1", "C1 = 0",
                               "C0 = 3 OR C4 = 5.5", "C0 = 3 AND", "C0 = C0", "C0; 3", "\xff"}) {
        EXPECT_TRUE(guest->JoinRandomRoom("lobby", filter)) << filter;
        Go();
        EXPECT_FALSE(guest->IsInRoom()) << filter;
    }
    // Holds in each part, with both comparisons of C4 at their limit: 3 = 3, 5.5 <= 5.5, 5.5 >=
    // 5.5, 2 != 1 and 2 < 3.
    EXPECT_TRUE(guest->JoinRandomRoom("lobby", "C0 = 3 AND C4 <= 5.5 AND C4 >= 5.5 AND C7 != 1 AND C7 < 3"));
    Go();
    ASSERT_TRUE(guest->IsInRoom());
    // The order may differ between devices, so only the numbers are compared.
    EXPECT_THAT(Numbers(*guest->Room()), testing::UnorderedElementsAre(1, 2));
    EXPECT_TRUE(maker->IsMaster());
    const RoomPlayer* seen = maker->Room()->FindPlayer(2);
    ASSERT_TRUE(seen);
    EXPECT_EQ(seen->NickName, "Captain ben");
    EXPECT_EQ(seen->CustomProperties.find("Plane")->second, Boxed("C01"));
    const auto third = Connect("cem");
    third->JoinRandomRoom("lobby", "C0 = 3");
    Go();
    EXPECT_FALSE(third->IsInRoom()) << "it is full";
}

TEST_F(RoomServerTest, WhoSearchAtTheSameMomentMeet) {
    const RoomOptions options{
        .MaxPlayers = 2, .CustomRoomProperties = {{"C0", 3}}, .CustomRoomPropertiesForLobby = {"C0"}};
    const auto ana = Connect("ana"), ben = Connect("ben"), cem = Connect("cem");
    for (const auto& [device, search] : {std::pair(ana, "C0 = 3"), {ben, "C0 = 3"}, {cem, "C0 = 4"}}) {
        // The search is also told as a property of the player. All three later create rooms with
        // the same options, so only their searches distinguish cem from the other two.
        device->ChangePlayerProperties({{"SQL", std::vector<Text>{search}}});
        device->JoinRandomRoom("lobby", search);
    }
    Go();
    ana->CreateRoom("hers", options, "lobby");
    cem->CreateRoom("another", options, "lobby");
    // Ben asks for a room of his own, but ana's, which fits his search, was requested just before,
    // and he is put there.
    ben->CreateRoom("his", options, "lobby");
    Go();
    ASSERT_TRUE(ben->IsInRoom());
    EXPECT_EQ(ben->Room()->Name, "hers");
    EXPECT_EQ(cem->Room()->Name, "another");
}

TEST_F(RoomServerTest, WhatPlayersSayAndHowTheyMoveReachesTheOthers) {
    const auto ana = Create("ana");
    const auto ben = Connect("ben");
    ben->JoinRoom("room", false);
    Go();
    for (int i = 0; i < 3; ++i) ana->Raise(PlaneEventCode::Aerobatics, i);
    constexpr int VirtualPlane = 501;  // the master drives it
    // Ana's device drives both planes; ben's copies start at height 0 and have to take over 300
    // and 700.
    const auto own = Make<Plane>(*ana, 1, 300), drone = Make<Plane>(*ana, VirtualPlane, 700);
    const auto seen = Make<Plane>(*ben, 1), seenDrone = Make<Plane>(*ben, VirtualPlane);
    Go();
    EXPECT_THAT(ben->heard, ElementsAre("1: 53 0", "1: 53 1", "1: 53 2"));
    EXPECT_EQ(seen->height, 300);
    EXPECT_EQ(seenDrone->height, 700);
    // sentAt is in milliseconds and ServerTime in seconds.
    EXPECT_NEAR(seen->sentAt / 1000.0, ben->ServerTime(), 0.2) << "the clocks agree";
    ana->LeaveRoom();
    Go();
    // Sender 0 is the room itself, and the content 2 is ben's number.
    EXPECT_THAT(ben->heard, testing::Contains("0: 103 2")) << "the next master";
}

TEST_F(RoomServerTest, ASilentMasterIsReplacedBeforeHeIsGivenUp) {
    const auto ana = Create("ana");
    const auto ben = Connect("ben");
    ben->JoinRoom("room", false);
    Go();
    // She does not disconnect, so the server can notice only that nothing comes from her.
    std::erase(devices, ana);  // the device of ana does not react any more
    for (int i = 0; i < 100 && ben->heard.empty(); ++i) {
        // Each round adds 50 milliseconds to ENet's clock, so 100 rounds pass five seconds without
        // waiting for them. The loop ends with the first event that ben hears.
        enet_time_set(enet_time_get() + 50);
        Go(1);
    }
    EXPECT_THAT(ben->heard, ElementsAre("0: 103 2"));
    // The role has moved on while ana still has her place and counts as present.
    EXPECT_TRUE(ben->Room()->FindPlayer(1) && !ben->Room()->FindPlayer(1)->IsInactive);
}

TEST_F(RoomServerTest, WhoWakesUpTooLateHearsNoOldNews) {
    const auto ana = Create("ana"), ben = Connect("ben");
    ben->JoinRoom("room", false);
    Go();
    std::erase(devices, ben);  // his device sleeps
    ana->Raise(PlaneEventCode::CannonFire, 7);
    Go();
    // The shot has been sent while he slept. After a jump of 11 seconds his first update has to
    // end the connection without handing the old event on.
    enet_time_set(enet_time_get() + 11'000);
    ben->Update();
    EXPECT_EQ(ben->State(), ClientState::Disconnected);
    EXPECT_THAT(ben->heard, IsEmpty());
}

TEST_F(RoomServerTest, WhoIsLostComesBackAsTheSame) {
    const auto ana = Create("ana");
    auto ben = Connect("ben");
    ben->ChangePlayerProperties({{"Plane", "C01"}});
    ben->JoinRoom("room", false);
    Go();
    ben->Disconnect();
    Go();
    EXPECT_TRUE(ana->Room()->FindPlayer(2)->IsInactive);
    // A new device with the same user id, which has not set any properties: what it knows after
    // returning comes from the server.
    ben = Connect("ben");
    ben->JoinRoom("room", true);
    Go();
    ASSERT_TRUE(ben->IsInRoom());
    EXPECT_EQ(ben->LocalPlayer()->ActorNr, 2);
    EXPECT_TRUE(ben->LocalPlayer()->CustomProperties.contains("Plane"));
    EXPECT_FALSE(ana->Room()->FindPlayer(2)->IsInactive);

    ana->Raise(PlaneEventCode::KickoutPlayer, 2);
    Go();
    // He has lost the room but not the connection, and asking to return does not help him.
    EXPECT_EQ(ben->State(), ClientState::ConnectedToMaster);
    EXPECT_THAT(Numbers(*ana->Room()), ElementsAre(1));
    ben->JoinRoom("room", true);
    Go();
    EXPECT_FALSE(ben->IsInRoom()) << "he was sent away";

    server = nullptr;
    Go();
    EXPECT_EQ(ana->State(), ClientState::Disconnected);
    // The new server has a port of its own and knows nothing of the old room, so ana connects
    // again and is refused only when she wants to return.
    Start();
    EXPECT_TRUE(ana->Connect("127.0.0.1", server->Port()));
    Go();
    ana->JoinRoom("room", true);
    Go();
    EXPECT_EQ(ana->State(), ClientState::ConnectedToMaster) << "there, but without the room";
}

TEST_F(RoomServerTest, ABattleIsCalledOffByWhoLeadsIt) {
    const auto mayCallOff = [this] {
        // Asks the server about each of the three, whether they are in the room or not.
        std::vector<std::string> users;
        for (const char* user : {"ana", "ben", "cem"})
            if (server->MayCallOff(user, "room")) users.emplace_back(user);
        return users;
    };
    const auto ana = Create("ana", {.MaxPlayers = 4}), ben = Connect("ben"), cem = Connect("cem");
    for (const auto& guest : {ben, cem}) guest->JoinRoom("room", false);
    Go();
    EXPECT_THAT(mayCallOff(), ElementsAre("ana"));
    ana->LeaveRoom();
    Go();
    // Ben leads the room now, and ana, who led it before, still has her say. Cem has never led it
    // and has none.
    EXPECT_THAT(mayCallOff(), ElementsAre("ana", "ben")) << "her word may come later than she leaves";
    for (const auto& guest : {ben, cem}) guest->LeaveRoom();
    Go();
    EXPECT_THAT(mayCallOff(), ElementsAre("ana", "ben", "cem")) << "the room is gone";
}

TEST_F(RoomServerTest, RoomsEndWithoutPlayers) {
    const auto ana = Create("ana", {.MaxPlayers = 2, .EmptyRoomTtl = 3000, .PlayerTtl = 1000});
    ana->LeaveRoom();
    // 60 steps of 0.05 seconds make three seconds, the EmptyRoomTtl of 3000 milliseconds. The
    // server is not idle yet while ana is connected.
    Go(3 * 20);
    EXPECT_FALSE(server->IsIdle());
    ana->Disconnect();
    Go(3 * 20);
    EXPECT_TRUE(server->IsIdle());
}

TEST_F(RoomServerTest, APlayerHasOneRoom) {
    const RoomOptions lasting{.MaxPlayers = 8, .EmptyRoomTtl = 60'000, .PlayerTtl = -1};
    const auto ana = Create("ana", {.MaxPlayers = 2, .EmptyRoomTtl = 60'000}), ben = Connect("ben");
    // The empty room would last for a minute, but it ends as soon as she creates the next one.
    ana->LeaveRoom();
    Go();
    ana->CreateRoom("next", lasting, "lobby");
    Go();
    ben->JoinRoom("room", false);
    Go();
    EXPECT_FALSE(ben->IsInRoom()) << "she has another one";
    ben->JoinRoom("next", false);
    Go();
    ben->LeaveRoom();
    Go();
    EXPECT_THAT(Numbers(*ana->Room()), ElementsAre(1, 2)) << "he may come back";
    // Entering another room gives up the place that was kept for him in "next".
    ben->CreateRoom("room", lasting, "lobby");
    Go();
    EXPECT_TRUE(ben->IsInRoom());
    EXPECT_THAT(Numbers(*ana->Room()), ElementsAre(1));
    const auto cem = Connect("cem");
    // A property of 3000 characters costs cem the connection, not just the room.
    cem->CreateRoom("large", {.MaxPlayers = 2, .CustomRoomProperties = {{"a", Text(std::string(3000, 'a'))}}},
                    "lobby");
    Go();
    EXPECT_EQ(cem->State(), ClientState::Disconnected);
}

TEST_F(RoomServerTest, ARoomEndsWithItsLeader) {
    const auto ana = Create("ana");
    // Makes OpenLeader throw at its next update. The room ends, while ana stays connected and the
    // server goes on.
    ana->Raise(PlaneEventCode::Rematch, {});
    Go();
    EXPECT_EQ(ana->State(), ClientState::ConnectedToMaster);
    ana->Disconnect();
    Go();
    EXPECT_TRUE(server->IsIdle());
}

TEST_F(RoomServerTest, NobodyIsWhoHeIsNot) {
    const auto ana = Create("ana");
    // Her id is in use, so the second device is refused and the first keeps its room.
    EXPECT_EQ(Connect("ana")->State(), ClientState::Disconnected);
    EXPECT_EQ(Connect("stranger")->State(), ClientState::Disconnected);
    // It signs with the same secret as ana's device, so it is the name itself that is refused.
    EXPECT_EQ(Connect("../ana")->State(), ClientState::Disconnected);
    EXPECT_TRUE(ana->IsInRoom());
}

TEST_F(RoomServerTest, NonsenseHurtsNobody) {
    const auto ana = Create("ana");
    const auto ben = Connect("ben");
    ben->JoinRoom("room", false);
    const auto own = Make<Plane>(*ana, 1, 300), seen = Make<Plane>(*ben, 1);

    const RoomProperties deep{{"a", RoomProperties{{"b", std::vector{1, 2, 3}}}}};
    // The first five are written as proper messages and serve as patterns below. The last three
    // test only the size: 30,000 bytes, 60,000 bytes and none at all.
    std::vector<Bytes> messages{RoomMessage::Write(RoomOperation::Event, PlaneEventCode::GameOver, "{}"),
                                RoomMessage::Write(RoomOperation::Event, PlaneEventCode::CannonFire, deep),
                                RoomMessage::Write(RoomOperation::CreateRoom, "other", -1, true, true, -5, -5,
                                                   deep, "", std::vector{Text("a")}),
                                RoomMessage::Write(RoomOperation::Player, 1, "ana", "Ben", false, deep),
                                RoomMessage::Write(RoomOperation::JoinRoom, Text(), true),
                                Bytes(30'000, 't'),
                                Bytes(60'000, 0),
                                Bytes()};
    // The fixed seed gives the same messages in each run, so a failure can be repeated.
    Random random(7);
    for (int i = 0; i < 300; ++i) {
        // The upper bound is excluded, which picks one of the five patterns. One byte is replaced,
        // and about three in ten are cut off somewhere, possibly down to nothing.
        Bytes message = messages[random.Range(0, 5)];
        message[random.Range(0, static_cast<int>(message.size()))] =
            static_cast<uint8_t>(random.Range(0, 256));
        if (random.Chance(0.3f)) message.resize(random.Range(0, static_cast<int>(message.size())));
        messages.push_back(message);
    }
    Bytes foreign;  // another player reports a state of ana's plane
    UnitStates::Begin(0, foreign);
    UnitStates::Add(UnitStates::ViewId(1), Bytes(4), foreign);
    messages.push_back(foreign);

    // There are 309 messages, each with a connection of its own, so the host has to allow more
    // than that.
    const auto host = Make<PacketHost>(PacketOptions{.maxConnections = 400});
    for (size_t i = 0; i < messages.size(); ++i) {
        const int vandal = host->Connect("127.0.0.1", server->Port());
        // Some rounds for host and server to establish the connection before anything is sent.
        // Reading the events away is enough here, as the answers do not matter.
        for (int step = 0; step < 4; ++step) {
            while (host->Next()) {
            }
            server->Update();
        }
        const Text name = "vandal" + std::to_string(i);
        host->Send(vandal,
                   RoomMessage::Write(RoomOperation::LogIn, name, GameFramework::GameConfig::Version(), ""),
                   Delivery::Sure);
        // Every second one asks to enter the room first, so that the messages arrive both from
        // inside and from outside.
        if (i % 2)
            host->Send(vandal, RoomMessage::Write(RoomOperation::JoinRoom, "room", false), Delivery::Sure);
        host->Send(vandal, messages[i], Delivery::Sure);
        while (host->Next()) {
        }
        server->Update();
        host->Close(vandal);
        Go(1);
    }
    // After all this the room has to work as before: ana leads it, her event reaches ben, and her
    // plane is where she has put it.
    ana->Raise(PlaneEventCode::Aerobatics, 5);
    Go();
    EXPECT_TRUE(ana->IsMaster());
    EXPECT_THAT(ben->heard, testing::Contains("1: 53 5"));
    EXPECT_EQ(seen->height, 300);
}

TEST_F(RoomServerTest, APlayerCanGiveUpWhileTheServerIsLookedFor) {
    const auto ana = Make<Device>("ana");
    devices.push_back(ana);
    for (int i = 0; i < 2; ++i) {
        // A name has to be looked up first, unlike the address in the other tests, so the device
        // is still connecting when it gives up. Doing it twice shows that an abandoned search does
        // not disturb the next.
        EXPECT_TRUE(ana->Connect("localhost", server->Port()));
        EXPECT_EQ(ana->State(), ClientState::Connecting);
        ana->Disconnect();
        EXPECT_EQ(ana->State(), ClientState::Disconnected);
    }
    ana->Connect("localhost", server->Port());
    // The search takes real time rather than steps, so the test goes on until it has succeeded.
    EXPECT_TRUE(WaitFor([&] { return ana->State() == ClientState::ConnectedToMaster; }, [this] { Go(1); }));
}

TEST_F(RoomServerTest, TheServerThatAnswersIsChosen) {
    PhotonParams& params = PhotonParams::Inst();
    params.Port = server->Port();
    params.AvailableAddress = {"not an address", "127.0.0.1"};
    // Without any measurement the first address in the list is taken, even one that cannot answer.
    EXPECT_EQ(params.BestServerAddress(), "not an address") << "nobody knows yet";
    SceneObject::Create("Ping")->Add<PingTester>();
    // The index stays below 0 until a server has answered.
    const auto isKnown = [] { return PhotonParams::GetMinPingIndex() >= 0; };
    EXPECT_TRUE(WaitFor(isKnown, [this] {
        engine.Step(0.001f);
        server->Update();
    }));
    EXPECT_EQ(params.BestServerAddress(), "127.0.0.1");
}

TEST_F(RoomServerTest, UnitsTellMoreOftenOnALongWay) {
    // A separate object, so the address and port that another test puts into the shared one have
    // no influence.
    const PhotonParams params;
    // The pairs lie close to the limits, where 100 and 500 still belong to the lower rate: one
    // more raises it from 8 to 10 and from 20 to 30.
    const std::pair<int, int> cases[] = {{100, 8}, {101, 10}, {500, 20}, {501, 30}};
    for (const auto& [ping, rate] : cases)
        EXPECT_EQ(PhotonSettings::GetSendRateOnSerialize(ping, params), rate);
}
