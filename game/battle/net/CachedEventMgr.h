#pragma once

#include <deque>

#include "game/battle/net/RoomTable.h"
#include "game/common/MonoSingleton.h"

/// Repeats messages that the server must not miss, until it answers: the player's own crash. It belongs into
/// the battle's scene.
class CachedEventMgr : public MonoSingleton<CachedEventMgr> {
public:
    /// Keeps an event that has been raised once already, with this number in it.
    void Cache(int actorNr, uint8_t eventCode, int uniqueIndex, const RoomTable& parameters);
    void Remove(int actorNr, uint8_t eventCode, int uniqueIndex);
    /// Forgets the event that the server has answered.
    void OnResponse(const RoomTable& response);

    void Update() override;

protected:
    void Construct() override;

private:
    struct CacheEvent {
        uint8_t EventCode;
        RoomTable Parameters;
        int ActorNr;
        int UniqueIndex;
        double NextSendTime;  // real seconds
    };

    /// Only the first event is repeated: the server gets them in their order.
    std::deque<CacheEvent> _cachedParameters;
};
