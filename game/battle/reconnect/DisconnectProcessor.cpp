/*
 * Reacts to room events by pausing the game and trying to rejoin at intervals. OnLeftRoomEvent
 * allows attempts through _canReconnect, and Update then calls Reconnect whenever _nextTime has
 * passed. A first series that fails leads to a question, and the player's click to a second
 * series. Joining the room resets everything, while a final refusal or a failed second series ends
 * in GiveUp.
 */
#include "game/battle/reconnect/DisconnectProcessor.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/audio/BGMController.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/reconnect/DisconnectPage.h"
#include "game/battle/reconnect/ReconnectPage.h"
#include "game/boot/Utils.h"
#include "game/common/Debugger.h"
#include "game/common/TimeEx.h"

using namespace engine;
using namespace Photon;

void DisconnectProcessor::OnCreated() {
    if (!GameRoomMgr::Inst()->IsOnlineGame()) return Object()->Remove(this);
    Reset();
}

void DisconnectProcessor::OnEnabled() {
    Listen(*PhotonPlugin::OnLeftRoomEvent, &DisconnectProcessor::OnLeftRoomEvent);
    Listen(*PhotonPlugin::OnJoinedRoomEvent, &DisconnectProcessor::OnJoinedRoomEvent);
    Listen(*PhotonPlugin::OnPhotonJoinRoomFailedEvent, &DisconnectProcessor::OnPhotonJoinRoomFailedEvent);
}

void DisconnectProcessor::Reset() {
    Reconnecting = false;
    ReconnectCount = 0;
    MaxReconnectCount = PhotonParams::Inst().FirstReconnectTime;
}

void DisconnectProcessor::StartRecoonect() {
    // With 0 the next Update tries at once instead of waiting out an interval.
    _nextTime = 0;
    _canReconnect = true;
}

void DisconnectProcessor::StopReconnect() {
    Reset();
    _canReconnect = false;
}

/// Waits until the battlefield has loaded. Whoever came back earlier would have to load it again.
Routine DisconnectProcessor::CheckConnection() {
    co_await Until([] { return !RoomClient::Inst()->IsPaused(); });
    if (GameRoomMgr::Inst()->IsOnlineGame() && !RoomClient::Inst()->IsConnected()) OnLeftRoomEvent();
}

void DisconnectProcessor::OnLeftRoomEvent() {
    if (!GameRoomMgr::Inst()->IsInBattle()) return;
    // While the client is paused the loss is left to CheckConnection, which calls this method
    // again after the pause if there is still no connection.
    if (RoomClient::Inst()->IsPaused()) {
        StartRoutine(CheckConnection());
        return;
    }
    TimeEx::PauseTime();
    // Another event during a series must not start it again, since that would set _nextTime to 0
    // and skip the interval.
    if (!Reconnecting) StartRecoonect();
}

void DisconnectProcessor::OnPhotonJoinRoomFailedEvent(const RoomError& error) {
    constexpr int StillActive = 32746;
    if (!Reconnecting) return;
    if (error.IsForGood()) {
        GameRoomMgr::ClearLastPhotonRoom();
        StartRoutine(GiveUp());
        return;
    }
    // Perhaps the server has not noticed yet that the player was gone. A new connection tells it.
    const auto client = RoomClient::Inst();
    if (error.Code == StillActive && client->State() == ClientState::ConnectedToMaster) client->Disconnect();
}

void DisconnectProcessor::OnJoinedRoomEvent() {
    if (GameRoomMgr::Inst()->IsInBattle()) TimeEx::ResumeTime();
    DisconnectPage::Hide();
    ReconnectPage::HideReconnect();
    StopReconnect();
}

void DisconnectProcessor::Update() {
    if (_canReconnect && Time::SinceStart() > _nextTime) Reconnect();
}

void DisconnectProcessor::Reconnect() {
    // Set before the attempt, so the interval runs from one start to the next, however long an
    // attempt takes.
    _nextTime = Time::SinceStart() + ReconnectInterval;
    auto* room = GameRoomMgr::Inst();
    if (!room->IsInBattle()) {
        ReconnectPage::HideReconnect();
        StopReconnect();
        SetEnabled(false);
        return;
    }
    Debugger::Log("Begin Reconnecting");
    Reconnecting = true;
    // The loading scene would cover the pages that follow, and is paused with the game.
    if (Scenes::IsLoaded("Level3")) {
        room->LoadingScnenDisplyEnd = true;
        room->LeaveLoadingScene();
    }
    // With a maximum of 3, three calls make attempts and the fourth reports failure, so the last
    // attempt also gets its full interval.
    if (ReconnectCount < MaxReconnectCount)
        TryAgain();
    else
        OnSeriesFailed();
}

void DisconnectProcessor::TryAgain() {
    ++ReconnectCount;
    ReconnectPage::ShowReconnect(ReconnectCount, MaxReconnectCount);
    Debugger::Log("Reconnecting ... " + ToText(RoomClient::Inst()->State()));
    // An attempt that is still running is not doubled, but the count has gone up all the same: a
    // slow one uses up several counts.
    if (!_attempt || _attempt->IsDone())
        _attempt = PhotonClient::ReconnectAndRejoinRoomAsync(GameRoomMgr::Inst()->RoomName);
}

void DisconnectProcessor::OnSeriesFailed() {
    // Stops Update while the player is asked. Reconnecting stays true, so another OnLeftRoomEvent
    // does not begin a series without him.
    _canReconnect = false;
    // The maximum also tells which series has ended. The two parameters must differ, or the first
    // series would already end in GiveUp.
    if (MaxReconnectCount == PhotonParams::Inst().SecondReconnectTime) {
        StartRoutine(GiveUp());
        return;
    }
    ReconnectPage::HideReconnect();
    DisconnectPage::Show("ReconnectFailed", "Retry", {this, &DisconnectProcessor::StartSecondSeries});
}

void DisconnectProcessor::StartSecondSeries() {
    ReconnectCount = 0;
    MaxReconnectCount = PhotonParams::Inst().SecondReconnectTime;
    StartRecoonect();
}

Routine DisconnectProcessor::GiveUp() {
    ReconnectFailedAndOver = true;
    DisconnectPage::Hide();
    ReconnectPage::ShowReconnectFailed();
    StopReconnect();
    SetEnabled(false);
    // Game time may still be paused by OnLeftRoomEvent, so the wait for the player to read the
    // message counts real seconds.
    co_await RealSeconds(2);
    BackToLevel1();
}

void DisconnectProcessor::BackToLevel1() {
    RoomClient::Inst()->Disconnect();
    BGMController::Inst()->FadeOut();
    ZQ::Utils::LoadToLevel1();
}
