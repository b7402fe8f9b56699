/*
 * Passes news from the room client on to the rest of the game. Changes of connection, room and
 * players arrive through the listener interface and leave as events of this class, while messages
 * sent in the room arrive through OnEventCall and go by their code to GameRoomMgr, BattlefieldMgr
 * and a few others. Messages about the room are handled at any time; those about the battlefield
 * are dropped while no BattlefieldMgr exists. Create makes the one object for this, which is kept
 * across scenes, and OnCreated and OnDestroyed tie it to the client and release it.
 */
#include "game/battle/net/PhotonPlugin.h"

#include "engine/scene/Time.h"
#include "game/battle/hud/MissileRadar.h"
#include "game/battle/matching/FriendlyRoom.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CachedEventMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonPluginServer.h"
#include "game/battle/net/PhotonSettings.h"
#include "game/battle/net/PingTester.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Debugger.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace Photon {
namespace {

/// Seconds between two comparisons with the server's clock that are not urgent.
constexpr double FetchTimeInterval = 10;

// The number tells players with equal nicknames apart: Ace with number 3 becomes Ace(3).
Text NameOf(const RoomPlayer& player) { return Format("{0}({1})", player.NickName, player.ActorNr); }

}  // namespace

void PhotonPlugin::Create() {
    // A second call does nothing, so pages can call this without knowing whether the object
    // exists. Two of these would compete for the single place of the listener.
    if (Scenes::Find<PhotonPlugin>()) return;
    SceneObject* object = SceneObject::Create("PhotonPlugin");
    object->KeepAcrossScenes();
    object->Add<PhotonPlugin>();
    // These helpers share the object, so they stay across scenes and end together with the plugin.
    object->Add<PhotonPluginServer>();
    object->Add<PhotonSettings>();
    object->Add<PingTester>();
    object->Add<FriendlyRoom>();
}

void PhotonPlugin::OnCreated() {
    RoomClient::SetListener(this);
    Listen(RoomClient::OnEventCall(), &PhotonPlugin::OnEventCall);
}
void PhotonPlugin::OnDestroyed() {
    RoomClient::Inst()->Disconnect();
    // Taken away only after Disconnect, so that news which Disconnect reports at once can still
    // reach this object.
    RoomClient::SetListener(nullptr);
}

// With nothing to add, the news is logged alone, as in "OnJoinedRoom"; otherwise the two are
// joined, as in "OnConnectionFail : " and the cause.
void PhotonPlugin::LogNews(std::string_view news, const Boxed& more) const {
    if (!ShowLog) return;
    Debugger::LogForever(more.IsNone() ? Text(news)
                                       : Format("{0} : {1}", news, Extensions::ToStringExt(more)));
}

void PhotonPlugin::OnClientStateChanged(ClientState state) {
    OnClientStateChangedEvent->Invoke(state);
    const ConnectionState connection = RoomClient::ConnectionOf(state);
    // Several client states can map to one connection state, so this second event is only sent
    // when the mapped value differs from the last. The new value is stored before the listeners
    // are called, so one that causes another change of state compares with the right value.
    if (std::exchange(_connectionState, connection) != connection)
        OnConnectionStateChangedEvent->Invoke(connection);
}

void PhotonPlugin::OnConnectedToPhoton() {
    LogNews("OnConnectedToPhoton");
    OnConnectedToPhotonEvent->Invoke();
}
void PhotonPlugin::OnConnectedToMaster() {
    LogNews("OnConnectedToMaster");
    OnConnectedToMasterEvent->Invoke();
}
void PhotonPlugin::OnFailedToConnectToPhoton(const Text& cause) {
    LogNews("OnFailedToConnectToPhoton", cause);
    OnFailedToConnectToPhotonEvent->Invoke(cause);
}
void PhotonPlugin::OnConnectionFail(const Text& cause) {
    LogNews("OnConnectionFail", cause);
    OnConnectionFailEvent->Invoke(cause);
}
void PhotonPlugin::OnDisconnectedFromPhoton() {
    LogNews("OnDisconnectedFromPhoton");
    OnDisconnectedFromPhotonEvent->Invoke();
}
void PhotonPlugin::OnPhotonMaxCccuReached() {
    LogNews("OnPhotonMaxCccuReached");
    OnPhotonMaxCccuReachedEvent->Invoke();
}
// Logged as a warning even when ShowLog is off, and not passed on as an event.
void PhotonPlugin::OnCustomAuthenticationFailed(const Text& message) { Log::Warning(message, this); }

void PhotonPlugin::OnCreatedRoom() {
    LogNews("OnCreatedRoom");
    OnCreatedRoomEvent->Invoke();
}
void PhotonPlugin::OnJoinedRoom() {
    LogNews("OnJoinedRoom");
    // GameRoomMgr must take over the room's properties first, because listeners of the events
    // below may ask it about the room.
    GameRoomMgr::Inst()->UpdateRoomProperty();
    OnJoinedRoomEvent->Invoke();
    OnRoomPlayerCountChangedEvent->Invoke();
}
void PhotonPlugin::OnLeftRoom() {
    LogNews("OnLeftRoom");
    OnLeftRoomEvent->Invoke();
}
void PhotonPlugin::OnPhotonCreateRoomFailed(const RoomError& error) {
    LogNews("OnPhotonCreateRoomFailed", error.Message);
    OnPhotonCreateRoomFailedEvent->Invoke(error);
    // Repeats the present state, even if it has not changed, so that listeners which only watch
    // the state also learn that the try is over. It bypasses OnClientStateChanged, so no
    // connection event follows.
    OnClientStateChangedEvent->Invoke(RoomClient::Inst()->State());
}
void PhotonPlugin::OnPhotonJoinRoomFailed(const RoomError& error) {
    LogNews("OnPhotonJoinRoomFailed", error.Message);
    OnPhotonJoinRoomFailedEvent->Invoke(error);
    OnClientStateChangedEvent->Invoke(RoomClient::Inst()->State());
}
// The state is not repeated here as it is for the other two failures: a failed search need not be
// the end, since another search or the creation of a room may follow.
void PhotonPlugin::OnPhotonRandomJoinFailed(const RoomError& error) {
    LogNews("OnPhotonRandomJoinFailed", error.Message);
    OnPhotonRandomJoinFailedEvent->Invoke(error);
}

void PhotonPlugin::OnPhotonPlayerConnected(RoomPlayer* player) {
    LogNews("OnPhotonPlayerConnected", NameOf(*player));
    // The event about the player comes before the one about the count, so listeners know who came
    // before they count again.
    OnPhotonPlayerConnectedEvent->Invoke(player);
    OnRoomPlayerCountChangedEvent->Invoke();
}
void PhotonPlugin::OnPhotonPlayerDisconnected(RoomPlayer* player) {
    LogNews("OnPhotonPlayerDisconnected", NameOf(*player));
    OnPhotonPlayerDisconnectedEvent->Invoke(player);
    OnRoomPlayerCountChangedEvent->Invoke();
}
void PhotonPlugin::OnMasterClientSwitched(RoomPlayer* master) {
    LogNews("OnMasterClientSwitched", NameOf(*master));
    OnMasterClientSwitchedEvent->Invoke(master);
}
void PhotonPlugin::OnPhotonCustomRoomPropertiesChanged(const RoomProperties& changed) {
    LogNews("OnPhotonCustomRoomPropertiesChanged", changed);
    // As on joining, GameRoomMgr is brought up to date before listeners hear of the change.
    GameRoomMgr::Inst()->UpdateRoomProperty();
    OnPhotonCustomRoomPropertiesChangedEvent->Invoke(changed);
}
void PhotonPlugin::OnPhotonPlayerPropertiesChanged(RoomPlayer* player, const RoomProperties& changed) {
    LogNews("OnPhotonPlayerPropertiesChanged", changed);
    OnPhotonPlayerPropertiesChangedEvent->Invoke(player, changed);
}

void PhotonPlugin::OnEventCall(uint8_t eventCode, const Boxed& content, int senderId) {
    // ShowLog is checked here as well as in LogNews, so that no text is put together for an event
    // that won't be logged. SyncTime is left out of the log but is still dispatched.
    if (ShowLog && eventCode != PlaneEventCode::SyncTime)
        LogNews(Format("OnEventCall {0}", eventCode).Str(), content);
    Dispatch(eventCode, content, senderId);
}

/// Hands an event to whom it concerns. Content of another type than the event's is an error, and changes
/// nothing.
void PhotonPlugin::Dispatch(uint8_t eventCode, const Boxed& content, int senderId) {
    using Code = PlaneEventCode;
    using Players = std::vector<Ref<PlayerGameData>>;
    using Units = std::vector<RoomTable>;
    auto* room = GameRoomMgr::Inst();
    // Every case returns, so only codes that are not listed here get as far as the battlefield
    // below.
    switch (eventCode) {
        case Code::PlayerJoinGame:
        case Code::UpdatePlayerGameState:
            return room->UpdatePlayerGameStates(content.As<Players>());
        case Code::PlayerLeaveGameBeforStart:
            return room->OnLeaveGameBeforStart(content.As<int>());
        case Code::ChangeSceneState:
            return room->UpdatePlayerSceneState(senderId, content.As<uint8_t>());
        case Code::BeforStartLoadBattlefield:
            room->StartRoutine(room->BeforStartLoadBattlefield(content.As<int>()));
            return;
        case Code::StartLoadBattlefield:
            room->StartRoutine(room->StartLoadBattlefield(content.As<RoomTable>()));
            return;
        case Code::UnitJoinBattlefield:
            // The units are only handed over when there is a battlefield, but the room is told in
            // either case.
            if (BattlefieldMgr::Exist()) BattlefieldMgr::Inst()->UnitJoinedBattlefield(content.As<Units>());
            return room->OnJoinedBattlefield();
        case Code::GameOver:
            // Runs on this object, which outlives scenes, while the two loading routines above run
            // on GameRoomMgr.
            StartRoutine(room->CloseGame(content.As<Text>()));
            return;
        case Code::EventResponse:
            if (CachedEventMgr::Exist()) CachedEventMgr::Inst()->OnResponse(content.As<RoomTable>());
            return;
        case Code::FetchTimestampAdvance:
            // This goes through the method with the time limit. The next case asks the client
            // directly, so it is neither held back by the limit nor counted for it.
            return FetchTimestamp();
        case Code::FetchTimestamp:
            return RoomClient::Inst()->FetchServerTimestamp();
        case Code::ChangeMasterClient:
            return ChangeMasterClient(content.As<int>());
    }
    // Without a battlefield the message is dropped silently, and its content is not checked.
    if (BattlefieldMgr::Exist()) DispatchToBattlefield(eventCode, content, senderId);
}

// The caller has to make sure that a BattlefieldMgr exists. A code that is not listed here has no
// effect.
void PhotonPlugin::DispatchToBattlefield(uint8_t eventCode, const Boxed& content, int senderId) {
    using Code = PlaneEventCode;
    auto* battlefield = BattlefieldMgr::Inst();
    switch (eventCode) {
        case Code::PlayerJoinBattlefiled:
            return battlefield->PlayerJoinBattlefiled(content.As<int>());
        case Code::PlayerLeaveBattlefiled:
            return battlefield->PlayerLeaveBattlefiled(content.As<int>());
        case Code::UpdateBattleState:
            return battlefield->UpdateUnitDatas(content.As<std::vector<RoomTable>>());
        case Code::UpdateDamageContent:
            return battlefield->UpdateDamageContent(content.As<RoomTable>());
        case Code::SyncTime:
            return battlefield->SetGameTime(content.As<int>());
        case Code::UpdateBattlefieldInfo:
            return battlefield->UpdateBattlefieldInfo(content.As<BattlefieldMgr::Info>());
        case Code::CannonFire:
            // A shot without a matching unit is ignored; the same holds for missiles below.
            if (Unit* unit = FindFiring(content, senderId)) unit->CannonFire(content.As<RoomTable>());
            return;
        case Code::MissileFire:
            if (Unit* unit = FindFiring(content, senderId)) unit->MissileFire(content.As<RoomTable>());
            return;
        case Code::SetMissileTargetNull:
            if (MissileRadar::Exist()) MissileRadar::Inst()->SetMissileTargetNull(content.As<RoomTable>());
            return;
    }
}

/// The unit that has fired; none when the message does not come from its driver.
Unit* PhotonPlugin::FindFiring(const Boxed& shot, int senderId) {
    // The shot names the unit, and DriverNr gives the player who steers it. If that is player 3, a
    // shot sent by 3 finds the unit, while the same shot sent by 5 gives none.
    const int actorNr = Extensions::Get<int>(shot.As<RoomTable>(), CloudMsgKey::actorNr);
    return senderId == Unit::DriverNr(actorNr) ? BattlefieldMgr::Inst()->GetUnit(actorNr) : nullptr;
}

/// Asks for the server's time, but not too often, since many players may be asked at once.
void PhotonPlugin::FetchTimestamp() {
    // Exactly 10 seconds is still too early: after a request at 100, those at 105 and 110 are
    // dropped, and one at 110.5 goes out. Dropped requests don't move the time, so a steady stream
    // of them can't block the next comparison for good.
    if (Time::SinceStart() - _lastFetchTime <= FetchTimeInterval) return;
    _lastFetchTime = Time::SinceStart();
    RoomClient::Inst()->FetchServerTimestamp();
}

void PhotonPlugin::ChangeMasterClient(int actorNr) {
    const auto client = RoomClient::Inst();
    const Room* room = client->Room();
    // Nothing happens outside a room, when the player already is the master, or when nobody in the
    // room has this number. With master 1, a request for 1 is ignored, and one for 4 only counts
    // if player 4 is there.
    if (room && room->MasterActorNr != actorNr && room->FindPlayer(actorNr)) client->SetMasterClient(actorNr);
}

}  // namespace Photon
