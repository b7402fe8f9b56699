#include <chrono>
#include <thread>

#include "engine/data/Format.h"
#include "engine/system/Preferences.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/config/GameMode.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "tests/game/GameWithServer.h"

using namespace engine;
using namespace Photon;

namespace {

class QuietLeader : public IRoomLeader {
public:
    void OnJoined(RoomPlayer&) override {}
    void OnLeft(RoomPlayer&) override {}
    void OnEvent(RoomPlayer&, uint8_t, const Boxed&) override {}
    void Update(float) override {}
};

/// Tests the login of a player who was in a battle just before.
struct RejoinTest : GameWithServer {
    RoomServer rooms{0, [](IBattleRoom&) { return std::make_unique<QuietLeader>(); }};
    const Ref<OnlineRoom> killed = Make<OnlineRoom>();  // the connection of the game that was killed

    void Go(int steps, bool isKilled) {
        for (; steps > 0 && !RoomClient::Inst()->IsInRoom(); --steps) {
            server.Serve(0.001f);
            engine.Step(0.01f);
            rooms.Update();
            if (!isKilled) killed->Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(8));
        }
    }
};

TEST_F(RejoinTest, ReturnsToTheBattleThoughTheServerHasNotMissedHimYet) {
    killed->LocalPlayer()->UserId = "ana";
    killed->Connect("127.0.0.1", rooms.Port());
    Go(20, false);
    killed->CreateRoom(
        "battle",
        {.MaxPlayers = 2, .PlayerTtl = -1, .CustomRoomProperties = {{"C6", GameMode::PHOTON_VER_1V1}}}, "");
    Go(20, false);
    ASSERT_TRUE(killed->IsInRoom());
    Preferences::SetText("LastPhotonRoom", Format("127.0.0.1:{0}:battle:1:0", rooms.Port()));
    Scenes::Load("Level1");
    Go(900, true);
    EXPECT_TRUE(RoomClient::Inst()->IsInRoom());
}

}  // namespace
