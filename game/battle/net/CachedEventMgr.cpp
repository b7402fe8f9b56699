/*
 * Holds raised events in a queue and sends the front one again until its answer takes it out, and
 * then the next has its turn. Cache, OnResponse and Update share this queue.
 */
#include "game/battle/net/CachedEventMgr.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PhotonClient.h"
#include "game/common/Extensions.h"

using namespace engine;
using Photon::PhotonClient;
using Photon::RoomClient;

// An offline room has no server that could answer, so nothing is repeated there.
void CachedEventMgr::Construct() { SetEnabled(!RoomClient::Inst()->IsOffline()); }

void CachedEventMgr::Cache(int actorNr, uint8_t eventCode, int uniqueIndex, const RoomTable& parameters) {
    // The event has just been sent, so the first repeat waits a second.
    _cachedParameters.push_back({eventCode, parameters, actorNr, uniqueIndex, Time::SinceStart() + 1});
}

void CachedEventMgr::Remove(int actorNr, uint8_t eventCode, int uniqueIndex) {
    if (_cachedParameters.empty()) return;
    const CacheEvent& first = _cachedParameters.front();
    // Number, code and index must all match the front event. An answer to one further back changes
    // nothing.
    if (first.ActorNr == actorNr && first.EventCode == eventCode && first.UniqueIndex == uniqueIndex)
        _cachedParameters.pop_front();
}

void CachedEventMgr::OnResponse(const RoomTable& response) {
    Remove(Extensions::Get<int>(response, CloudMsgKey::actorNr),
           Extensions::Get<uint8_t>(response, CloudMsgKey::eventCode),
           Extensions::Get<int>(response, CloudMsgKey::uniqueIndex));
}

void CachedEventMgr::Update() {
    if (_cachedParameters.empty() || !RoomClient::Inst()->IsInRoom()) return;
    CacheEvent& first = _cachedParameters.front();
    if (Time::SinceStart() <= first.NextSendTime) return;
    // After the first second, repeats follow at least 0.2 seconds apart.
    first.NextSendTime = Time::SinceStart() + 0.2;
    PhotonClient::RaiseEvent(first.EventCode, first.Parameters);
}
