/*
 * Fills the chat entry of an invitation to a friendly battle and keeps it current. SetUp stores a
 * copy of the invitation, and Refresh derives the time left, the members and CanJoin from that
 * copy, the server's clock and the room client. Update repeats Refresh from time to time, and
 * ClickButton relies on the CanJoin that the latest Refresh left.
 */
#include "game/chat/pages/TeamBattleMsgItem.h"

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/matching/FriendlyRoom.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/GameModeHelper.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using Photon::RoomClient;

void TeamBattleMsgItem::SetUp(const TextMessage& message) {
    const auto& invitation = dynamic_cast<const BattleTextMessage&>(message);
    ShowAuthor(invitation);
    TeamTitle = LocalizeUtils::GetTeamTitle(invitation.SendTitle);
    Msg = LanguageManager::GetValue("BattleLabel");
    PlaneStr = LanguageManager::GetValue("UsedPlane", LocalizeUtils::GetPlaneFullName(invitation.Plane));
    // Refresh reads this copy, so it must be in place before the call below.
    _invitation = invitation;
    Refresh();
}

void TeamBattleMsgItem::ClickButton() {
    if (IsMe)
        TipsMar::Create("CantChallengeSelf", UIDataUtils::RED_TXT_COLOR);
    else if (CanJoin)
        FriendlyRoom::Inst()->Accept(_invitation);
    else if (Photon::GameRoomMgr::Inst()->InRoom())
        TipsMar::Create("LeaveFriendlyBattleFirst", UIDataUtils::RED_TXT_COLOR);
}

void TeamBattleMsgItem::Update() {
    if (Time::Now() - _lastUpdateTime > UpdateInterval) Refresh();
}

void TeamBattleMsgItem::Refresh() {
    _lastUpdateTime = Time::Now();
    const auto end = static_cast<double>(_invitation.ExpireAt);
    // Both times are in milliseconds: 90000 of them left give 90 seconds. Past the end the number
    // is negative, and the line below shows it as 0.
    const double left = (end - TimeManager::InstAC()->ServerTime_MS()) / 1000;
    LeftTime = TimeFormatter::FormatTime(std::max(left, 0.0));
    BattleMembers = CountMembers();
    CanJoin = RoomClient::Inst()->ConnectionState() == Photon::ConnectionState::Disconnected;
}

Text TeamBattleMsgItem::CountMembers() const {
    // The room that the client itself is in gives live numbers. Otherwise the chat handler's text
    // counts, and without one a single member out of the mode's player number is assumed.
    if (const Photon::Room* room = RoomClient::Inst()->Room(); room && room->Name == _invitation.RoomName)
        return Format("{0}/{1}", room->Players.size(), room->MaxPlayers);
    const Text told = AVChatMessageHandler::InstAC()->GetBattleProperty(_invitation.RoomName);
    if (!told.IsEmpty()) return told;
    return Format("1/{0}", GameModeHelper::GetPlayerNumber(static_cast<GameMode>(_invitation.GameMode)));
}
