/*
 * Logs a player in whose preferences still name a battle. A RoomServer in the same process holds
 * the rooms, and a separate OnlineRoom plays the connection of the game that was killed. GoUntil
 * moves the game, the server and that connection on together. Depending on whether the battle
 * exists and whether the player is a guest, he must return to it, be told that it is over, or keep
 * the note untouched.
 */
#include <enet/enet.h>

#include "engine/data/Format.h"
#include "engine/system/Preferences.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/boot/Level2.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameMode.h"
#include "game/player/net/RequestFile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "tests/game/GameWithServer.h"

using namespace engine;
using namespace Photon;

namespace {

// A room needs a leader, but here only joining counts, so this one ignores whatever happens in the
// battle.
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

    /// Until the condition holds. The time on the network passes as fast as the game's.
    void GoUntil(const std::function<bool()>& isDone, bool isKilled = false) {
        // At most 3000 frames of 0.01 seconds, which is 30 seconds of game time.
        for (int i = 0; i < 3000 && !isDone(); ++i) {
            // ENet counts in milliseconds, so 10 match the step of 0.01 seconds. Its timeouts pass
            // without a real wait.
            enet_time_set(enet_time_get() + 10);
            Step(0.01f);
            rooms.Update();
            // A killed game falls silent without a goodbye. Its connection is simply no longer
            // updated, and the server has to find out by itself.
            if (!isKilled) killed->Update();
        }
        EXPECT_TRUE(isDone());
    }
};

TEST_F(RejoinTest, ReturnsToTheBattleThoughTheServerHasNotMissedHimYet) {
    killed->LocalPlayer()->UserId = "ana";
    killed->Connect("127.0.0.1", rooms.Port());
    GoUntil([this] { return killed->State() == ClientState::ConnectedToMaster; });
    killed->CreateRoom(
        "battle",
        {.MaxPlayers = 2, .PlayerTtl = -1, .CustomRoomProperties = {{"C6", GameMode::PHOTON_VER_1V1}}}, "");
    GoUntil([this] { return killed->IsInRoom(); });
    // What the game would have noted about its room, with the address, the port and the name under
    // which it was created above.
    Preferences::SetText("LastPhotonRoom", Format("127.0.0.1:{0}:battle:1:0", rooms.Port()));
    Scenes::Load("Level1");
    // From here on the old connection is silent, while the server may still count its player as
    // present.
    GoUntil([] { return RoomClient::Inst()->IsInRoom(); }, true);
}

TEST_F(RejoinTest, ReadsInTheHangarThatTheBattleIsOver) {
    TutorialMgr::LeaveOut();
    // No room of this name was created on this server, so the battle cannot be found.
    Preferences::SetText("LastPhotonRoom", Format("127.0.0.1:{0}:battle:1:0", rooms.Port()));
    Scenes::Load("Level1");
    const auto isTold = [] {
        // As long as the page does not exist, the cast passes the null pointer on and the
        // condition is just not met yet.
        const auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
        return dialog && dialog->Shown() && dialog->Message == LanguageManager::GetValue("BattleIsOver");
    };
    GoUntil(isTold, true);
    EXPECT_TRUE(Level2::IsOpen());
    EXPECT_FALSE(GameRoomMgr::HasUnfinishedBattle());
}

/// His home has a battle that is still on, and a request that waits.
TEST_F(RejoinTest, AGuestLeavesHisHomeAlone) {
    const std::string battle = Format("127.0.0.1:{0}:battle:1:0", rooms.Port());
    Preferences::SetText("LastPhotonRoom", battle);
    // Leaves a request waiting in the file of this player before he goes to other servers.
    ASSERT_TRUE(Client::Request("PurchaseProduct", {1}));
    Startup::UseServersOf("127.0.0.1");
    TutorialMgr::LeaveOut();
    Scenes::Load("Level1");
    GoUntil([] { return Scenes::IsLoaded("Level2_3D"); }, true);
    // The request was neither sent nor dropped. The note of the battle is also still there, though
    // in the hangar test above the same kind of note was used up.
    EXPECT_EQ(RequestFile("ana").All().size(), 1);
    EXPECT_EQ(Preferences::GetText("LastPhotonRoom"), battle);
}

}  // namespace
