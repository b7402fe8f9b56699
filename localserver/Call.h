#pragma once

#include "engine/core/Error.h"
#include "localserver/Players.h"

/// What the game tells the player; it has texts for the codes.
class Refusal : public engine::Error {
public:
    explicit Refusal(const char* code) : Error(code), code(code) {}
    const char* code;
};

/// One request of a player, with what is needed to answer it. Functions that do requests change the player
/// and add replies; an error refuses the request, undoes it, and is told to the player.
class Call {
public:
    Players& players;
    Player& player;
    /// It may play as this player.
    const engine::Text& device;
    /// What the game says of itself with every batch: "zoom", "platform" and so on.
    const std::map<std::string, std::string, std::less<>>& form;
    /// The request's values, and at last when it was made, in milliseconds.
    const engine::Json& values;

    /// An error when there is no such value.
    template <class T>
    T Value(size_t index) const {
        T value{};
        Read(index, engine::TypeOf<T>(), &value);
        return value;
    }

    /// What the game handles besides the changes of the profile.
    void Reply(std::string_view method, engine::Json params = engine::Json::Object());
    /// Sends the whole profile, and not only what this batch changes.
    bool wantsProfile = false;
    engine::Json replies = engine::Json::List();

private:
    void Read(size_t index, const engine::TypeInfo& type, void* value) const;
};

/// What the server can be asked, by name. Each feature has a file of them.
using Requests = std::unordered_map<std::string_view, void (*)(Call&)>;
Requests AccountRequests();
Requests PlaneRequests();
