#pragma once

#include <optional>
#include <vector>

#include "localserver/battle/rooms/IBattleRoom.h"

/// A room that notes what its players are told.
struct FakeRoom : IBattleRoom {
    struct Told {
        uint8_t code;
        engine::Boxed content;
        int to;  // 0 means all players
    };

    const Photon::Room& Room() const override { return room; }
    float Silence(int actorNr) const override { return actorNr == silentNr ? 60 : 0; }
    void Tell(uint8_t code, const engine::Boxed& content) override { told.push_back({code, content, 0}); }
    void TellPlayer(int actorNr, uint8_t code, const engine::Boxed& content) override {
        told.push_back({code, content, actorNr});
    }
    void PassOn(int senderNr, uint8_t code, const engine::Boxed& content) override { Tell(code, content); }
    void ChangeProperties(const RoomProperties& changed) override {
        for (const auto& [key, value] : changed) room.CustomProperties[key] = value;
    }
    void SetOpen(bool isOpen) override { room.IsOpen = isOpen; }
    void SetMaster(int actorNr) override { room.MasterActorNr = actorNr; }
    void SendAway(int actorNr) override { sentAway.push_back(actorNr); }

    /// The last event with this code since the last call; none when there was none.
    std::optional<Told> Take(uint8_t code) {
        std::optional<Told> last;
        for (const Told& each : told)
            if (each.code == code) last = each;
        std::erase_if(told, [&](const Told& each) { return each.code == code; });
        return last;
    }

    Photon::Room room;
    int silentNr = 0;  // the player whose device says nothing
    std::vector<Told> told;
    std::vector<int> sentAway;
};
