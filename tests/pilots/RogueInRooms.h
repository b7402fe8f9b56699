#pragma once

#include "tests/pilots/OddValues.h"
#include "tests/pilots/WatchedServer.h"

/// What a rogue does where battles against others are fought.
class RogueInRooms {
public:
    RogueInRooms(WatchedServer& server, engine::Random& random, OddValues& values, engine::Text name)
        : _server(server), _random(random), _values(values), _name(std::move(name)) {}

    /// Lets a second account lose against him.
    void BeatHimself();
    /// Comes into the room of a stranger who waits for a battle, and leaves, again and again.
    void KeepSomebodyWaiting();
    void TellAnything();

private:
    /// Opens a room, and brings somebody into it.
    void Open(const engine::Text& room, RoomDevice& host, RoomDevice* guest, const RoomProperties& rules);
    void Begin();
    // Ways to win.
    void LetHimCrash();
    void TellOfHits();
    void TellOneThing();

    WatchedServer& _server;
    engine::Random& _random;
    OddValues& _values;
    const engine::Text _name;
    std::shared_ptr<RoomDevice> _device, _accomplice;
    int _helpers = 0;
};
