/*
 * Turns the offline room into one that claims to be online, can refuse to connect, and keeps the
 * codes of raised events without passing them on.
 */
#pragma once

#include "game/battle/net/OfflineRoom.h"

/// A room on a server that can be out of reach.
class DistantRoom : public Photon::OfflineRoom {
public:
    bool isReachable = true;
    int attempts = 0;  // to connect
    std::vector<int> raised;

    bool IsOffline() const override { return false; }
    bool Connect(const engine::Text& serverAddress, int port) override {
        ++attempts;
        // A refused attempt is counted, too, but doesn't reach OfflineRoom.
        return isReachable && OfflineRoom::Connect(serverAddress, port);
    }
    bool JoinRoom(const engine::Text& name, bool isReturn) override { return CreateRoom(name, {}, {}); }
    void Raise(uint8_t code, const engine::Boxed& content) override { raised.push_back(code); }

    void AddPlayer(int actorNr) {
        const auto player = engine::Make<Photon::RoomPlayer>();
        player->ActorNr = actorNr;
        Room()->Players.push_back(player);
    }
};
