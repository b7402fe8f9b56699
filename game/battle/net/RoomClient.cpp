/*
 * Keeps the one client in use and passes on what its room tells: changes of state go to the
 * listener, events to the handlers of OnEventCall. Neither hears anything from a client that has
 * been replaced. While events are paused they queue up in _waiting until ResumeEvents hands them
 * over.
 */
#include "game/battle/net/RoomClient.h"

#include "engine/data/Format.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Identifys.h"

using namespace engine;

namespace Photon {

RoomPlayer* Room::FindPlayer(int actorNr) const {
    const auto found = std::find_if(Players.begin(), Players.end(),
                                    [&](const auto& player) { return player->ActorNr == actorNr; });
    return found != Players.end() ? found->Get() : nullptr;
}

Ref<RoomClient> RoomClient::Inst() {
    if (!*_inst) *_inst = Make<OfflineRoom>();
    return *_inst;
}

void RoomClient::Use(const Ref<RoomClient>& client) {
    // Disconnects while the old client is still in use, because Tell is silent for a replaced one
    // and the listener would miss the news.
    Inst()->Disconnect();
    *_inst = client;
}

RoomClient::RoomClient() : _localPlayer(Make<RoomPlayer>()) { _localPlayer->UserId = Identifys::UserId(); }

ConnectionState RoomClient::ConnectionOf(ClientState state) {
    switch (state) {
        case ClientState::Created:
        case ClientState::Disconnected:
            return ConnectionState::Disconnected;
        case ClientState::Connecting:
            return ConnectionState::Connecting;
        case ClientState::Disconnecting:
            return ConnectionState::Disconnecting;
        default:
            return ConnectionState::Connected;
    }
}

void RoomClient::Change(ClientState state) {
    if (_state == state) return;
    _state = state;
    if (state == ClientState::Joined) {
        // Events left from an earlier room are dropped before the listener hears of the new one,
        // so it can pause again in that call.
        _isPaused = false;
        _waiting.clear();
    }
    Tell(&IRoomListener::OnClientStateChanged, state);
}

void RoomClient::CallEvent(uint8_t code, const Boxed& content, int senderId) {
    if (senderId != RoomActorNr && PlaneEventCode::IsServersOnly(code)) {
        Log::Warning(Format("player {0} has sent event {1}, which only the server may send", senderId, code));
    } else if (_isPaused) {
        _waiting.push_back({code, content, senderId});
    } else if (IsInUse()) {
        _eventCalls->InvokeContained(code, content, senderId);
    }
}

void RoomClient::ResumeEvents() {
    _isPaused = false;
    // A handler may pause again, so this is checked before each event. The event leaves the list
    // before its call because handlers can change the list.
    while (!_isPaused && !_waiting.empty()) {
        const Call next = std::move(_waiting.front());
        _waiting.erase(_waiting.begin());
        CallEvent(next.code, next.content, next.senderId);
    }
}

}  // namespace Photon
