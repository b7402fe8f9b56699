/*
 * Opens or joins a room for a battle within the team and watches over it until the battle begins
 * or the wait fails. Invite and Accept both lead to Await, which polls the room as a routine.
 * Leave ends the wait from outside, while Await calls End itself when the conditions no longer
 * hold. The connection belongs to RoomClient and the state of waiting to GameRoomMgr, so End has
 * to clear both.
 */
#include "game/battle/matching/FriendlyRoom.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/config/UtilArgs.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;
using namespace Photon;

namespace {

void TellThatItIsOff() { UGUIDialogPage::Show("TeamBattleTitle", "FriendlyBattleOff", nullptr, {"Ok"}); }

}  // namespace

void FriendlyRoom::Invite(GameMode mode) {
    PhotonHelper::CreateFriendlyBattle(mode)->WhenDone({this, [this, mode](bool isOpen) {
                                                            if (isOpen) return OnOpened(mode);
                                                            Leave();
                                                            TipsMar::Create("CreateFriendlyBattleFailed",
                                                                            UIDataUtils::RED_TXT_COLOR);
                                                        }});
}

// The invitation carries the server's address and the room's name, so it can't be sent before the
// room is open.
void FriendlyRoom::OnOpened(GameMode mode) {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    const auto client = RoomClient::Inst();
    AVChatManager::Inst()->SendTeamVersusMessage(team.TeamConvId, team.id, client->MasterServerAddress(),
                                                 client->Room()->Name, PhotonParams::Inst().MatchVersion,
                                                 PlaneRecordMgr::Inst()->CurrentPlane(),
                                                 static_cast<int>(mode), "");
    StartRoutine(Await());
}

void FriendlyRoom::Accept(const BattleTextMessage& invitation) {
    constexpr int UsualPort = 5055;
    const auto server = Split(invitation.ServerAddress, ':');
    // "host:6000" gives port 6000; "host" and "host:abc" both give 5055.
    const int port = server.size() > 1 ? ReadNumber<int>(server[1]).value_or(UsualPort) : UsualPort;
    const auto joined = PhotonHelper::JoinFriendlyBattle(static_cast<GameMode>(invitation.GameMode),
                                                         invitation.RoomName, server[0], port);
    // The name is copied into the callback, because the invitation is a reference that may be gone
    // when the answer comes.
    joined->WhenDone({this, [this, room = invitation.RoomName](bool hasJoined) {
                          AVChatMessageHandler& messages = *AVChatMessageHandler::Inst();
                          // The invitation may have been withdrawn while the player was joining,
                          // so success alone is not enough. In that case Leave also gives up the
                          // room just joined.
                          if (hasJoined && !std::ranges::count(messages.DeletedRooms, room))
                              return void(StartRoutine(Await()));
                          Leave();
                          messages.RemoveBattleMessage(room);
                          TipsMar::Create("JoinRoomFailed", UIDataUtils::RED_TXT_COLOR);
                      }});
}

/// Waits until the battle begins. The invitation ends after a while, and when the host has gone.
Routine FriendlyRoom::Await() {
    // Kept to notice after the loop whether another client has taken its place.
    const Ref<RoomClient> client = RoomClient::Inst();
    // Photon passes the master's role on when the host leaves, so a changed number means that he
    // has gone.
    const int host = client->Room()->MasterActorNr;
    const double end = Time::SinceStart() + UtilArgs::Inst()->TeamBattleTimeoutInterval;
    // The host himself counts as told, so the first news goes out when a second player is there.
    size_t told = 1;
    while (client->IsInRoom() && GameRoomMgr::Inst()->IsWating()) {
        const Room& room = *client->Room();
        const bool goesOn =
            room.MasterActorNr == host && UserProfile::Inst()->InTeam() && Time::SinceStart() < end;
        if (!goesOn) {
            End();
            break;
        }
        // The exchange comes first in the condition, so the count is kept up to date on every
        // client, though the master alone sends it. Players who come within the same quarter of a
        // second share one message.
        if (std::exchange(told, room.Players.size()) != room.Players.size() && client->IsMaster())
            TellCount();
        co_await RealSeconds(0.25f);
    }
    if (client != RoomClient::Inst() || !UserProfile::Inst()->InTeam()) co_return;  // he knows why it is off
    // Someone who is out of the room here gets an explanation. Someone still in it normally got
    // here because the waiting is over, and then the master withdraws the invitation from the
    // team's chat.
    if (!client->IsInRoom())
        UGUIDialogPage::WhenFree(&TellThatItIsOff);
    else if (client->IsMaster())
        AVChatManager::Inst()->SendCancelBattleMessageToGroup(ProfileMgr::TeamProfile().TeamConvId,
                                                              client->Room()->Name);
}

/// Tells the team how many have come.
void FriendlyRoom::TellCount() {
    const Room& room = *RoomClient::Inst()->Room();
    const auto news = Make<BattleUpdateMessage>();
    news->RoomName = room.Name;
    // Two players in a room for four give "2/4".
    news->RoomProperty = Format("{0}/{1}", room.Players.size(), room.MaxPlayers);
    AV::SendMessage(news, true, ProfileMgr::TeamProfile().TeamConvId);
}

void FriendlyRoom::Leave() {
    // The routine is stopped before the connection goes; otherwise Await would find the player out
    // of the room and tell him that the battle is off, though he left by himself.
    Inst()->StopRoutines();
    End();
}

// Doesn't stop the routines, since Await calls it from within one. The room's name is needed for
// the cancellation, so disconnecting comes last. After a failed attempt to join there may be no
// room, hence the test.
void FriendlyRoom::End() {
    const Ref<RoomClient> client = RoomClient::Inst();
    if (client->Room() && client->IsMaster()) TeamManager::CancelTeamBattle(client->Room()->Name);
    GameRoomMgr::Inst()->Reset();
    client->Disconnect();
}
