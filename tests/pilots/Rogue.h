#pragma once

#include <map>
#include <set>

#include "engine/Engine.h"
#include "engine/data/Json.h"
#include "engine/maths/Random.h"
#include "engine/reflect/ClassInfo.h"
#include "localserver/GameServer.h"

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
    void Learn(const engine::Json& value);
    void Try(const engine::MethodInfo& method);

    engine::Json Draw(const engine::TypeInfo& type);
    engine::Json DrawAnything();
    engine::Json DrawBattle();
    int64_t DrawNumber();
    engine::Text DrawText();

    engine::Engine _engine;
    GameServer _server;
    engine::Random _random;
    std::vector<engine::Text> _names, _texts;  // short ones and longer ones, to be used again
    std::set<engine::Text> _known;             // all of them
    std::map<std::string, double> _owned;      // all that he has, by its place in the profile
    std::map<std::string, Booty> _booty;
};
