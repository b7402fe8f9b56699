#pragma once

#include <map>

#include "engine/Engine.h"
#include "engine/data/Json.h"
#include "localserver/GameServer.h"
#include "tests/pilots/OddValues.h"

/// A player with a changed game. He sends the game server what no page would send: all its requests, in any
/// order, with values that he has seen in profiles or makes up. The same seed sends the same.
class Rogue {
public:
    explicit Rogue(uint32_t seed);

    /// Sends so many requests, and tells what each kind has brought him.
    engine::Text Try(int count);

private:
    struct Booty {
        int tries = 0, successes = 0;
        std::map<std::string, double> gains;  // what he has more than before
    };

    engine::Json Send(const engine::Json& request);
    void Try(const engine::MethodInfo& method);

    engine::Engine _engine;
    GameServer _server;
    engine::Random _random;
    OddValues _values;
    std::map<std::string, double> _owned;  // all that he has, by its place in the profile
    std::map<std::string, Booty> _booty;
};
