/*
 * Runs the room side of a battle without a network. BytesRoom and ServerRoom take the place of the
 * client that the game reaches through RoomClient; they turn events and properties into bytes and
 * back, and ServerRoom notes what the game raises and searches for. The fixture opens the game and
 * creates the plugin, and most tests then enter such a room, call events in the name of the room
 * or of a player, and step the engine where the handling waits for a frame. What came of it is
 * read from GameRoomMgr, the units and the preferences.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/Preferences.h"
#include "game/Startup.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CachedEventMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/LevelLoader.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/net/RoomValue.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using namespace Photon;
using testing::ElementsAre;

namespace {

/// A room in which all values are turned into bytes and back, as between devices.
class BytesRoom : public OfflineRoom {
public:
    // Only the custom properties go through bytes; the other options are passed on as they are.
    bool CreateRoom(const Text& name, const RoomOptions& options, const Text& lobby) override {
        RoomOptions sent = options;
        sent.CustomRoomProperties = Sent(options.CustomRoomProperties);
        return OfflineRoom::CreateRoom(name, sent, lobby);
    }
    void Raise(uint8_t code, const Boxed& content) override { OfflineRoom::Raise(code, Sent(content)); }
    void CallEvent(uint8_t code, const Boxed& content, int senderId) override {
        OfflineRoom::CallEvent(code, Sent(content), senderId);
    }
    void ChangeRoomProperties(const RoomProperties& changed) override {
        OfflineRoom::ChangeRoomProperties(Sent(changed));
    }
    void ChangePlayerProperties(const RoomProperties& changed) override {
        OfflineRoom::ChangePlayerProperties(Sent(changed));
    }

private:
    // Reads the value back as its static type T. For a Boxed argument the overload below is
    // chosen, since a plain function wins over an equally good template.
    template <class T>
    static T Sent(const T& value) {
        return RoomValue::Read(RoomValue::Write(value)).template As<T>();
    }
    static Boxed Sent(const Boxed& value) { return RoomValue::Read(RoomValue::Write(value)); }
};

/// A room on a server, with other players.
class ServerRoom : public BytesRoom {
public:
    bool IsOffline() const override { return false; }
    // Keeps the code and drops the content. Nothing is passed on to the base class, so no event
    // comes back by itself, and a test has to call the server's answers with CallEvent.
    void Raise(uint8_t code, const Boxed& content) override { raised.push_back(code); }
    // Lets each search fail. The result is true all the same, so a caller learns of the failure
    // through the listener only. The filters are kept in the order in which they were tried.
    bool JoinRandomRoom(const Text& lobby, const Text& filter) override {
        searches.push_back(filter);
        Tell(&IRoomListener::OnPhotonRandomJoinFailed, RoomError{32760, "no match"});
        return true;
    }

    std::vector<int> raised;
    std::vector<Text> searches;
};

struct RoomsTest : testing::Test {
    // Members are built before this body runs, so the engine already exists when Startup opens the
    // game.
    RoomsTest() {
        Startup::Open("Pages");
        engine.Step(0.1f);
        PhotonPlugin::Create();
    }

    // Puts a new room of type T in place and creates a room in it. RoomClient::Use has to come
    // first, because PhotonClient works on the client that is in use at that time. The address,
    // port and room name given here are the ones that AnUnfinishedBattleIsRemembered expects to
    // find in the saved record.
    template <class T>
    Ref<T> Enter() {
        const auto room = Make<T>();
        RoomClient::Use(room);
        RoomOptions options;
        options.CustomRoomProperties = {{RoomSearchKey::GameModeKey, GameMode::Test}};
        EXPECT_TRUE(
            PhotonClient::ConnectToPhotonAndCreateRoomAsync("server", 5055, "room", options)->Succeeded());
        return room;
    }

    Engine engine;
};

}  // namespace

TEST_F(RoomsTest, ABattleLoadsWhenItsRoomSaysSo) {
    // A small bundle made in memory supplies the page template and the terrain scene that the
    // battle loads, so XS here is just one object.
    Bundle::Load("battles", BundleFormat::Write(
                                {{"HUDPage", "template", "HUDPage\n    + RootModelView\n    + LoggingPage\n"},
                                 {"XS", "scene", "Terrain"}}));
    const auto* room = GameRoomMgr::Inst();
    // The battle is loaded twice. After the first round the room is closed, Pages is loaded again
    // and Reset is called; the second round then has to start from waiting once more, with nothing
    // left over that makes the room look ready.
    for (const bool isFirst : {true, false}) {
        const auto joined = PhotonHelper::CreatSinglePlayerRoomForGameMode(
            GameMode::Map_Boss, TerrainName::XS,
            {{RoomPropertyKey::MapPosId, "7"}, {RoomPropertyKey::MissionID, 3}});
        ASSERT_TRUE(joined->Succeeded());
        EXPECT_EQ(room->GameMode, GameMode::Map_Boss);
        EXPECT_EQ(room->MapPosId, "7");
        EXPECT_EQ(room->MissionID, 3);
        EXPECT_FALSE(GameRoomMgr::RoomOpen());
        EXPECT_TRUE(room->IsWating());
        engine.Step(0.45f);
        EXPECT_FALSE(room->IsInBattle()) << "half a second later";
        // Level3 is a stage on the way: it is loaded while FinishLoadBattlefield is still false,
        // and by the time that turns true it has given way to the terrain scene XS.
        StepUntil(engine, [&] { return Scenes::IsLoaded("Level3"); });
        EXPECT_FALSE(room->FinishLoadBattlefield);
        StepUntil(engine, [&] { return room->FinishLoadBattlefield; });
        EXPECT_TRUE(room->IsInBattle());
        EXPECT_TRUE(LevelLoader::Inst()->FinishLoadBattlefield());
        EXPECT_TRUE(Scenes::IsLoaded("XS"));
        EXPECT_FALSE(Scenes::IsLoaded("Level3"));
        EXPECT_EQ(BattlefieldMgr::Inst()->LeftTime(), -1) << "no limit";
        GameRoomMgr::Inst()->ManualClose();
        if (!isFirst) break;
        Scenes::Load("Pages");
        engine.Step(0.1f);
        engine.Step(0.1f);
        GameRoomMgr::Inst()->Reset();
    }
    // The error leaves the call itself; it is not handed over in the result that Succeeded() would
    // be asked on.
    EXPECT_THROW(PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::PHOTON_VER_1V1, TerrainName::XS),
                 Error);
}

// Follows one unit through messages numbered by CloudMsgKey::sequence. Messages 1 and 2 come too
// early and have to wait, 3 takes a life, a repeated 2 must change nothing, and 4 brings the unit
// back.
TEST_F(RoomsTest, UnitsFollowWhatTheRoomTells) {
    const auto client = Enter<ServerRoom>();
    auto* room = GameRoomMgr::Inst();
    client->ChangeRoomProperties({{"changed", 0}});
    room->TerrainName = TerrainName::MsoTest;  // there is no such terrain
    // The test itself decides when the battlefield counts as loaded; as long as this is false, the
    // unit messages are held back.
    room->FinishLoadBattlefield = false;
    room->StartGame();
    auto* units = SceneObject::Create("Units")->Add<BattlefieldUnitsMgr>();
    auto* battlefield = SceneObject::Create("Battlefield")->Add<BattlefieldMgr>();
    const auto radar = Make<UnitGameData>();
    radar->ActorNr = 501;
    radar->Camp = Camp::Red;
    radar->PhotonUnitType = PhotonUnitType::RadarUnit;
    // Even a single unit travels in a list of tables. The step afterwards gives the managers a
    // frame to take the message up.
    const auto tell = [&](uint8_t code, const RoomTable& unit) {
        client->CallEvent(code, std::vector{unit}, RoomClient::RoomActorNr);
        engine.Step(0.1f);
    };
    const auto update = [&](int sequence, float hp, int lives) {
        tell(PlaneEventCode::UpdateBattleState, {{CloudMsgKey::actorNr, 501},
                                                 {CloudMsgKey::sequence, sequence},
                                                 {CloudMsgKey::hp, hp},
                                                 {CloudMsgKey::lifeCount, lives}});
    };
    tell(PlaneEventCode::UnitJoinBattlefield, {{CloudMsgKey::actorNr, 501},
                                               {CloudMsgKey::sequence, 1},
                                               {CloudMsgKey::gameData, radar},
                                               {CloudMsgKey::killCount, 0},
                                               {CloudMsgKey::dieCount, 0},
                                               {CloudMsgKey::lifeCount, 2},
                                               {CloudMsgKey::totalLifeCount, 2},
                                               {CloudMsgKey::coord, Coord{{5, 50, 0}, {}}},
                                               {CloudMsgKey::hp, 100.0f},
                                               {CloudMsgKey::grade, 1},
                                               {CloudMsgKey::unitProperty, Make<UnitProperty>()}});
    update(2, 90, 2);
    EXPECT_FALSE(units->GetUnitManager(501)) << "the battlefield is not ready";
    // Leaves the room before the battlefield is marked as ready. The waiting messages must then be
    // neither applied nor lost, as the unit has to appear once a room has been created again.
    client->LeaveRoom();
    room->FinishLoadBattlefield = true;
    engine.Step(0.1f);
    EXPECT_FALSE(units->GetUnitManager(501)) << "out of the room, nobody knows whose it is";
    client->CreateRoom("room", {.CustomRoomProperties = {{RoomSearchKey::GameModeKey, GameMode::Test}}}, "");
    engine.Step(0.1f);
    ASSERT_TRUE(units->GetUnitManager(501));
    EXPECT_EQ(units->GetAllUnits().size(), 1) << "both updates have waited";
    // The join message gave 100 and the update 90, so 90 shows that both were applied, and in that
    // order.
    EXPECT_EQ(units->GetUnitManager(501)->Action->HP, 90);
    // The object is named after the unit type, the actor number and the camp.
    const auto* shown = Scenes::FindObject("RadarUnit_501[Red]");
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->Position(), Vector3(5, 50, 0));

    // No HP is left, but one life of two is. The unit's manager goes away, while the battlefield
    // keeps its entry, which is asked for below.
    update(3, 0, 1);
    EXPECT_FALSE(units->GetUnitManager(501));
    // Sequence 2 is older than 3. If it were applied, its 90 HP would bring the dead unit back to
    // life.
    update(2, 90, 2);
    EXPECT_FALSE(battlefield->GetUnit(501)->IsAlive()) << "that was told before";
    update(4, 100, 1);
    EXPECT_TRUE(units->GetUnitManager(501)) << "its second life";
    // The second life uses the entry of the first; a second entry for actor 501 would make this 2.
    EXPECT_EQ(battlefield->AllUnits.size(), 1);
}

TEST_F(RoomsTest, OnlyTheServerIsBelieved) {
    const auto client = Enter<ServerRoom>();
    auto* room = GameRoomMgr::Inst();
    const auto player = Make<PlayerGameData>();
    player->ActorNr = 2;
    const Boxed players = std::vector{player};
    // The same list is sent twice and only the sender differs: from actor 2 it is ignored, from
    // RoomActorNr it is taken.
    client->CallEvent(PlaneEventCode::PlayerJoinGame, players, 2);
    EXPECT_FALSE(room->GetPlayerGameData(2)) << "a player tells it";
    client->CallEvent(PlaneEventCode::PlayerJoinGame, players, RoomClient::RoomActorNr);
    ASSERT_TRUE(room->GetPlayerGameData(2));
    // This event is accepted from a player, who reports his own state with it: the byte 1 ends up
    // in the IsAllLoaded of the sender, actor 2.
    client->CallEvent(PlaneEventCode::ChangeSceneState, uint8_t{1}, 2);
    EXPECT_EQ(room->GetPlayerGameData(2)->IsAllLoaded, 1);

    // The event carries an actor number, as in the call with 2 further down. A text in its place
    // must be dropped without an error that reaches the caller.
    client->CallEvent(PlaneEventCode::PlayerLeaveGameBeforStart, "two", RoomClient::RoomActorNr);
    EXPECT_TRUE(room->GetPlayerGameData(2)) << "what cannot be read changes nothing";
    client->CallEvent(PlaneEventCode::StartLoadBattlefield,
                      RoomTable{{CloudMsgKey::terrainName, uint8_t{99}}}, RoomClient::RoomActorNr);
    EXPECT_TRUE(room->IsWating()) << "there is no such terrain";

    // Paused events are kept, not thrown away. The player goes during ResumeEvents, without a step
    // of the engine in between.
    client->PauseEvents();
    client->CallEvent(PlaneEventCode::PlayerLeaveGameBeforStart, 2, RoomClient::RoomActorNr);
    EXPECT_TRUE(room->GetPlayerGameData(2));
    client->ResumeEvents();
    EXPECT_FALSE(room->GetPlayerGameData(2));
}

TEST_F(RoomsTest, SearchesAreTriedInTurnAndThenARoomIsMade) {
    const auto client = Make<ServerRoom>();
    RoomClient::Use(client);
    const auto search = [](const std::vector<Text>& filters) {
        return PhotonClient::ConnectToPhotonAndJoinRandomOrCreateRoomAsync("server", 5055, "myLobby", filters,
                                                                           "mine", {});
    };
    // Four filters are too many. The call is refused before any search, since searches later holds
    // only the a and b of the second call.
    EXPECT_FALSE(search({"a", "b", "c", "d"})->Succeeded());
    EXPECT_FALSE(client->IsConnected());
    // Both searches fail, so the room "mine" is created as the last resort, and that counts as
    // success.
    EXPECT_TRUE(search({"a", "b"})->Succeeded());
    EXPECT_THAT(client->searches, ElementsAre("a", "b"));
    EXPECT_EQ(client->Room()->Name, "mine");

    RoomClient::Use(Make<OfflineRoom>());
    EXPECT_TRUE(PhotonClient::ConnectToPhotonAndCreateRoomAsync("server", 1, "mine", {})->Succeeded());
    EXPECT_TRUE(PhotonClient::ConnectToPhotonAsync("elsewhere", 1)->Succeeded()) << "it leaves the room";
    EXPECT_EQ(RoomClient::Inst()->State(), ClientState::ConnectedToMaster);
}

TEST_F(RoomsTest, AnUnfinishedBattleIsRemembered) {
    Enter<ServerRoom>();
    auto* room = GameRoomMgr::Inst();
    room->SaveLastRoom(60'000);
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle()) << "nobody else was there";
    for (int actorNr : {1, 2}) {
        const auto player = Make<PlayerGameData>();
        player->ActorNr = actorNr;
        room->UpdatePlayerGameState(player);
    }
    room->SaveLastRoom(60'000);
    const auto last = GameRoomMgr::HasUnfinishedBattle();
    ASSERT_TRUE(last);
    EXPECT_EQ(last->serverAddress, "server");
    EXPECT_EQ(last->port, 5055);
    EXPECT_EQ(last->roomName, "room");
    const Text record = Preferences::GetText("LastPhotonRoom");
    engine.Step(3);
    // SaveLastRoom takes the time left in milliseconds. After 3 s, the 57.1 s left put the end at
    // 60.1 s instead of 60 s, which still counts as the same end. The 60 s saved next move it to
    // 63 s, and that is written.
    room->SaveLastRoom(57'100);
    EXPECT_EQ(Preferences::GetText("LastPhotonRoom"), record) << "the end is the same: nothing is written";
    room->SaveLastRoom(60'000);
    EXPECT_NE(Preferences::GetText("LastPhotonRoom"), record);
    engine.Step(61);
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle()) << "it is over";
    // The first record has one field too few, and the second has a port that is no number. Asking
    // for the battle then also deletes the record, so it is not read again the next time.
    for (const char* damaged : {"server:5055:room:1", "server:port:room:1:0"}) {
        Preferences::SetText("LastPhotonRoom", damaged);
        EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle());
        EXPECT_FALSE(Preferences::Has("LastPhotonRoom"));
    }
}

/// The game may be killed before it hears that the battle begins.
TEST_F(RoomsTest, ABattleIsRememberedAsSoonAsItIsAnnounced) {
    const auto client = Enter<ServerRoom>();
    const auto hear = [&](uint8_t code, const Boxed& content) {
        client->CallEvent(code, content, RoomClient::RoomActorNr);
        engine.Step(0.1f);
    };
    const auto me = Make<PlayerGameData>(), rival = Make<PlayerGameData>();
    me->ActorNr = 1;
    me->UserId = Identifys::PublicId();
    rival->ActorNr = 2;
    GameRoomMgr::Inst()->MaxPlayers = 2;
    hear(PlaneEventCode::PlayerJoinGame, std::vector{me, rival});
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle());
    // This event comes ahead of the loading and is enough to store the record; the joining before
    // it is not.
    hear(PlaneEventCode::BeforStartLoadBattlefield, 1);
    EXPECT_TRUE(GameRoomMgr::HasUnfinishedBattle());
    hear(PlaneEventCode::PlayerLeaveGameBeforStart, 2);
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle()) << "the other one has left";
}

TEST_F(RoomsTest, ACrashIsToldUntilTheServerAnswers) {
    const auto client = Enter<ServerRoom>();
    // Entering the room may have raised events of its own, and the counts below have to start at
    // 0.
    client->raised.clear();
    auto* cache = SceneObject::Create("Cache")->Add<CachedEventMgr>();
    cache->Cache(3, PlaneEventCode::ApplyDamage, 1, {});
    cache->Cache(3, PlaneEventCode::ApplyDamage, 2, {});
    engine.Step(0.9f);
    EXPECT_EQ(client->raised.size(), 0);
    engine.Step(5);
    engine.Step(0.1f);
    EXPECT_EQ(client->raised.size(), 1) << "a stall is not made up for";
    engine.Step(0.15f);
    EXPECT_EQ(client->raised.size(), 2);
    // An answer names its event by the three values it was cached with: code, actor number and
    // index.
    const auto answer = [&](int index) {
        client->CallEvent(PlaneEventCode::EventResponse,
                          RoomTable{{CloudMsgKey::eventCode, PlaneEventCode::ApplyDamage},
                                    {CloudMsgKey::actorNr, 3},
                                    {CloudMsgKey::uniqueIndex, index}},
                          RoomClient::RoomActorNr);
    };
    // Answers count in the order of the queue. The one for event 2 has no effect while event 1 is
    // still waiting; the one for event 1 then makes way, and event 2 is raised as the third. Only
    // the next answer for 2 ends the repeats, so a whole second adds nothing.
    answer(2);
    answer(1);
    engine.Step(0.01f);
    EXPECT_EQ(client->raised.size(), 3) << "the second one's time has come";
    answer(2);
    engine.Step(1);
    EXPECT_EQ(client->raised.size(), 3);
}
