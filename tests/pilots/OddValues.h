#pragma once

#include <set>
#include <vector>

#include "engine/data/Json.h"
#include "engine/maths/Random.h"
#include "engine/reflect/ClassInfo.h"
#include "localserver/player/Player.h"

/// What a changed game sends in place of a page's values: some that he has seen elsewhere, and some that no
/// page would send.
class OddValues {
public:
    explicit OddValues(engine::Random& random) : _random(random) {}

    /// Remembers the names and texts in a value, to use them elsewhere.
    void Learn(const engine::Json& value);

    /// The game server's requests, of all features.
    static std::vector<const engine::MethodInfo*> AllRequests();
    /// Values for a request of this player, without its time.
    engine::Json::List DrawFor(const engine::MethodInfo& request, const Player& player);
    /// A battle for a base on his map, with made-up events and some changed values.
    engine::Json DrawBattle(const Player& player);
    engine::Json DrawAnything();
    int64_t DrawNumber();
    engine::Text DrawText();

private:
    /// Mostly a value of this type.
    engine::Json Draw(const engine::TypeInfo& type);

    engine::Random& _random;
    std::vector<engine::Text> _names{""}, _texts{""};  // short ones and longer ones
    std::set<engine::Text> _known;                     // all of them
};
