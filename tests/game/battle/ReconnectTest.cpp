/*
 * Plays lost connections against a simulated room and checks whether the battle pauses, how often
 * it tries to connect again, and where the player ends up. The fixture enters the room, starts the
 * game and adds the processor; a test then cuts the connection and lets engine time pass in small
 * steps. The room's switches decide whether an attempt succeeds, and its counter shows how many
 * were made. The timing matters: the waits are chosen to end just after an attempt is due.
 */
#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"
#include "engine/system/Preferences.h"
#include "game/Startup.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/reconnect/DisconnectPage.h"
#include "game/battle/reconnect/DisconnectProcessor.h"
#include "game/boot/Level3.h"
#include "game/chat/AV.h"
#include "game/common/TimeEx.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/RemoteRoom.h"

using namespace engine;
using namespace Photon;

namespace {

/// A room whose server can become unreachable, or forget the room.
class DistantRoom : public RemoteRoom {
public:
    bool Connect(const Text& serverAddress, int port) override {
        // Counted before the switch is looked at, so failed attempts count too. The fixture's own
        // connection is the first one.
        ++attempts;
        return isReachable && RemoteRoom::Connect(serverAddress, port);
    }
    bool JoinRoom(const Text& name, bool isReturn) override {
        // A return is played as creating the room anew with the same mode, so isReturn makes no
        // difference here.
        if (name == "room" && !isGone) return CreateRoom(name, Options(), {});
        RoomClient::Tell(&IRoomListener::OnPhotonJoinRoomFailed,
                         RoomError{RoomError::NoSuchRoom, "there is no such room"});
        // The request itself has succeeded; the refusal reaches the game through the listener.
        return true;
    }
    static RoomOptions Options() {
        return {.CustomRoomProperties = {{RoomSearchKey::GameModeKey, GameMode::PHOTON_VER_1V1}}};
    }

    bool isReachable = true;
    bool isGone = false;
    int attempts = 0;
};

/// Tests lost connections in a battle against others.
struct ReconnectTest : testing::Test {
    ReconnectTest() {
        Startup::Open("Pages");
        engine.Step(0);
        PageMgr::SetUIParent(Scenes::FindObject("UI"));
        PhotonPlugin::Create();
        // The room has to be in place before the client connects, so that the first connection
        // already goes through it.
        RoomClient::Use(room);
        PhotonClient::ConnectToPhotonAndCreateRoomAsync("server", 5055, "room", DistantRoom::Options());
        GameRoomMgr::Inst()->StartGame();
        battle = SceneObject::Create("Battle");
        processor = battle->Add<DisconnectProcessor>();
        engine.Step(0);
    }

    void Lose() {
        // The server becomes unreachable before the connection is cut, so that the first new
        // attempt, due within the wait below, fails as well. The counter starts again without the
        // fixture's connection.
        room->isReachable = false;
        room->attempts = 0;
        room->Disconnect();
        Wait(0.1f);
    }
    void Wait(float seconds) {
        // Wait(0.1f) makes two steps, at 0 and 0.05.
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }
    static bool IsShown(const char* page) { return PageMgr::IsAnyPageActive({page}); }

    // Members are destroyed in reverse order, so the engine outlives the references below.
    Engine engine;
    const Ref<DistantRoom> room = Make<DistantRoom>();
    SceneObject* battle;
    Ref<DisconnectProcessor> processor;
};

TEST_F(ReconnectTest, TheBattleWaitsUntilHeIsBack) {
    // The second round shows that a successful return leaves nothing behind that would change how
    // the next loss is handled.
    for (int time : {1, 2}) {
        Lose();
        EXPECT_TRUE(TimeEx::IsPaused());
        EXPECT_TRUE(IsShown("ReconnectPage"));
        EXPECT_EQ(room->attempts, 1);
        // One attempt comes at once and the next about two seconds later, so 2.1 seconds cover
        // exactly one more.
        Wait(2.1f);
        EXPECT_EQ(room->attempts, 2) << "when it is lost for the " << time << ". time";
        room->isReachable = true;
        Wait(2.1f);
        EXPECT_TRUE(room->IsInRoom());
        EXPECT_FALSE(TimeEx::IsPaused());
        Wait(0.5f);
        EXPECT_FALSE(IsShown("ReconnectPage"));
    }
}

TEST_F(ReconnectTest, HeComesBackWhenTheBattlefieldHasLoaded) {
    // While events are held back no attempt is made, even in a time that would otherwise hold two
    // of them.
    room->PauseEvents();
    Lose();
    Wait(3);
    EXPECT_EQ(room->attempts, 0);
    room->ResumeEvents();
    Wait(0.1f);
    EXPECT_EQ(room->attempts, 1);
}

TEST_F(ReconnectTest, HeIsAskedAndThenTakenToTheLoginWhichKnowsTheBattle) {
    Lose();
    // Attempts at about 0, 2 and 4 seconds have failed by now, and the processor has stopped
    // trying by itself.
    Wait(6.2f);
    EXPECT_EQ(room->attempts, 3);
    EXPECT_FALSE(IsShown("ReconnectPage"));
    Wait(5);
    EXPECT_EQ(room->attempts, 3) << "it waits for him";
    ASSERT_TRUE(IsShown("DisconnectPage"));
    dynamic_cast<DisconnectPage*>(PageMgr::GetPage("DisconnectPage"))->Click();
    Wait(0.1f);
    EXPECT_EQ(room->attempts, 4);
    Wait(2.1f);
    EXPECT_TRUE(processor->ReconnectFailedAndOver);
    // Names the fixture's server, port and room. It must still count as unfinished after the
    // change of scene.
    Preferences::SetText("LastPhotonRoom", "server:5055:room:1:0");
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level1"); }));
    EXPECT_FALSE(TimeEx::IsPaused());
    EXPECT_TRUE(GameRoomMgr::HasUnfinishedBattle());
}

TEST_F(ReconnectTest, WhoseRoomIsGoneIsTakenHomeAtOnce) {
    Preferences::SetText("LastPhotonRoom", "server:5055:room:1:0");
    // The server stays reachable, so connecting works and joining is refused. Lose is not used, as
    // it would reset the counter: 2 is the fixture's connection and one more.
    room->isGone = true;
    room->Disconnect();
    Wait(0.1f);
    EXPECT_TRUE(processor->ReconnectFailedAndOver);
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level1"); }));
    EXPECT_EQ(room->attempts, 2) << "he has entered, and asked once more";
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle());
}

TEST_F(ReconnectTest, OnlyABattleAgainstOthersIsReturnedTo) {
    GameRoomMgr::Inst()->ManualClose();
    Lose();
    EXPECT_FALSE(TimeEx::IsPaused()) << "he has left it himself";
    EXPECT_EQ(room->attempts, 0);

    GameRoomMgr::Inst()->GameMode = GameMode::Map_Duel;
    const Ref<DisconnectProcessor> alone = battle->Add<DisconnectProcessor>();
    // After one step the reference tests false: in this mode the processor does not stay.
    engine.Step(0);
    EXPECT_FALSE(alone);
}

TEST_F(ReconnectTest, WhoPlaysOnAnotherDeviceLeavesTheBattleForGood) {
    Preferences::SetText("LastPhotonRoom", "server:5055:room:1:0");
    AV::OnReplaced.Invoke();
    // Long enough for a second attempt, if the processor made any.
    Wait(3);
    EXPECT_FALSE(room->IsConnected());
    EXPECT_EQ(room->attempts, 1) << "only the first one";
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle());
}

TEST_F(ReconnectTest, WhoGoesBackDuringTheCountdownStaysOutOfTheBattle) {
    auto* game = GameRoomMgr::Inst();
    game->CanLoadBattlefield = false;
    room->CallEvent(PlaneEventCode::StartLoadBattlefield, RoomTable{{CloudMsgKey::terrainName, uint8_t{1}}},
                    RoomClient::RoomActorNr);
    EXPECT_TRUE(game->GameStarted);
    // Set after the event as a mark: if the start that was called off still went on, it would
    // replace this name.
    Level3::SetNextLevel("Level2_3D");
    game->Reset();
    Wait(0.1f);
    EXPECT_EQ(Level3::NextLevel(), "Level2_3D");
}

TEST_F(ReconnectTest, TheLoadingSceneIsLeftOnce) {
    int errors = 0;
    const Log::Listener count = [&](const std::string&, const std::string&, LogType type) {
        // Adds one for each message that is more than a plain log. The listener is added just
        // before the loss, so what the preparation logs does not count.
        errors += type != LogType::Log;
    };
    Scenes::Load("Level3", LoadMode::Additive);
    Wait(0.1f);
    GameRoomMgr::Inst()->OnJoinedBattlefield();
    Log::AddListener(count);
    Lose();
    Wait(0.1f);
    Log::RemoveListener(count);
    EXPECT_FALSE(Scenes::IsLoaded("Level3"));
    EXPECT_EQ(errors, 0);
}

}  // namespace
