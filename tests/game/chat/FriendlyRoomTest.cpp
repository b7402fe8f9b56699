/*
 * Plays friendly battles through the real room and chat servers, to see who can call a battle off
 * and who hears of it. The game is Ana, and Ben is a device in her team. The chat server asks the
 * room server whether a player may call a room off, so both run side by side. Go moves the game,
 * the two servers and Ben on together, and GoUntil does so until something has happened.
 */
#include "game/battle/matching/FriendlyRoom.h"

#include <gmock/gmock.h>

#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/AVParams.h"
#include "game/config/UtilArgs.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/chat/ChatServer.h"
#include "tests/game/GameWithServer.h"
#include "tests/game/chat/ChatDevice.h"

using namespace engine;
using Photon::RoomClient;
using testing::Contains;
using testing::IsEmpty;

namespace {

// Leads a room without doing anything, so whatever happens to the room comes from the players and
// the game.
class QuietLeader : public IRoomLeader {
public:
    void OnJoined(Photon::RoomPlayer&) override {}
    void OnLeft(Photon::RoomPlayer&) override {}
    void OnEvent(Photon::RoomPlayer&, uint8_t, const Boxed&) override {}
    void Update(float) override {}
};

/// Ana and Ben are a team. She has the game, and he a device that says what it likes.
struct FriendlyRoomTest : GameWithServer {
    // The team is saved before the profile is asked for, so that the game learns of it. The ports
    // of both servers are set before the clients start, and the tests begin when both Ana and Ben
    // are logged in.
    FriendlyRoomTest() {
        Files::Write(
            players + "/ben.json",
            R"({"profile": {"id": 102, "UserAlias": "Ben"}, "secrets": {"phone": "of his device"}})");
        Players all(players);
        Team& team = all.CreateTeam(player.id, 0);
        team.conversation = conversation = Conversations::NewOf(player.id);
        team.Join(102, 0);
        all.Save();
        Ask("UpdateUserProfile");
        PhotonParams::Inst().Port = rooms.Port();
        PhotonParams::Inst().AvailableAddress = {"127.0.0.1"};
        Photon::PhotonPlugin::Create();
        AVParams::Inst().RealtimeServer = "127.0.0.1";
        AVParams::Inst().Port = chats.Port();
        AV::CreatClient(player.id);
        AVChatManager::InstAC()->Begin();
        GoUntil([this] { return AV::Connected() && ben.isIn; });
    }

    void Go(int steps) {
        for (int i = 0; i < steps; ++i) {
            Step();
            rooms.Update();
            chats.Update();
            ben.Update();
        }
    }
    void GoUntil(const std::function<bool()>& isDone) {
        for (int i = 0; i < 3000 && !isDone(); ++i) Go(1);
        EXPECT_TRUE(isDone());
    }
    /// What Ben has been told of a room.
    std::vector<std::string> Commands() const {
        // Other messages are left out, because the cast gives null for them. The reference called
        // message keeps the object alive while command points into it.
        std::vector<std::string> commands;
        for (const Json& packet : ben.messages)
            if (const auto message = TextMessage::Read(packet["message"]);
                const auto* command = dynamic_cast<const CmdTextMessage*>(message.Get()))
                commands.push_back(command->Cmd.Str());
        return commands;
    }

    // The order matters: the chat server's rule uses the rooms, and Ben needs the port of the chat
    // server to connect.
    RoomServer rooms{0, [](IBattleRoom&) { return std::make_unique<QuietLeader>(); }};
    ChatServer chats{0, players, {.mayCallOff = [this](const Text& user, const Text& room) {
                         return rooms.MayCallOff(user, room);
                     }}};
    ChatDevice ben{chats.Port(), "ben"};
    Text conversation;
};

}  // namespace

TEST_F(FriendlyRoomTest, OnlyTheHostCallsHisBattleOff) {
    TeamManager::CreatFriendlyBattle(GameMode::PHOTON_VER_1V1);
    GoUntil([] { return RoomClient::Inst()->IsInRoom(); });
    ASSERT_TRUE(RoomClient::Inst()->Room());
    Go(50);
    const Text room = RoomClient::Inst()->Room()->Name;
    // Ben is in the team, but the room is not his, so the service must hold his command back and
    // Ana's game must not mark the room as deleted.
    ben.Say(conversation, CmdTextMessage(room, CMD::CANCEL_TEAMBATTLE));
    Go(50);
    EXPECT_THAT(AVChatMessageHandler::Inst()->DeletedRooms, IsEmpty());
    FriendlyRoom::Leave();
    Go(50);
    EXPECT_FALSE(RoomClient::Inst()->IsInRoom());
    // Her leaving calls the battle off for the team, so Ben hears of it. She gets no dialog about
    // something she did herself.
    EXPECT_THAT(Commands(), Contains("CANCEL_TEAMBATTLE"));
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage")) << "she knows that she has left";
}

TEST_F(FriendlyRoomTest, WhoeverWaitsHearsThatItIsOff) {
    const auto nothing = [] {};
    // The command goes straight to the handler, as the service would not pass it on from Ben for a
    // room of Ana's.
    const auto callOff = [this] {  // as if he had invited her
        const auto command = Make<CmdTextMessage>(RoomClient::Inst()->Room()->Name, CMD::CANCEL_TEAMBATTLE);
        command->ConversationId = conversation;
        command->SenderClientId = AV::GetClientId(102);
        AVChatMessageHandler::Inst()->ProcessMessage(command);
    };
    UtilArgs::Inst()->TeamBattleTimeoutInterval = 10;
    // The first round lets the waiting time run out, the second calls the battle off. Both must
    // end with the dialog open and the room left.
    for (const std::function<void()>& happens : {std::function<void()>(nothing), {callOff}}) {
        TeamManager::CreatFriendlyBattle(GameMode::PHOTON_VER_2V2);
        GoUntil([] { return RoomClient::Inst()->IsInRoom(); });
        Go(50);
        EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage"));
        happens();
        GoUntil([] { return PageMgr::IsPageActice("ConfirmPage"); });
        EXPECT_FALSE(RoomClient::Inst()->IsInRoom());
        Go(50);
        // The dialog has to be gone before the next round, which expects none while Ana waits in
        // her new room.
        dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"))->OnTapClose();
        GoUntil([] { return !PageMgr::IsPageActice("ConfirmPage"); });
    }
}
