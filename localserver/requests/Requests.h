#pragma once

#include <cmath>

#include "engine/core/Error.h"
#include "engine/reflect/ClassInfo.h"
#include "localserver/Players.h"

/// What the game tells the player; it has texts for the codes.
class Refusal : public engine::Error {
public:
    explicit Refusal(const char* code) : Error(code), code(code) {}
    const char* code;
};

/// Names what the game is to do, a method of its RPCModelServer, and hands it a value.
engine::Json ReplyItem(std::string_view method, engine::Json value);

/// A feature's requests: public methods, named as the game calls them and with the values that it sends. They
/// change players and add replies. An error refuses the request, undoes it, and brings the game back to what
/// the server has.
class Requests : public engine::Shared {
public:
    /// The class that has a method for the request; none when no feature has one.
    static const engine::ClassInfo* FeatureOf(std::string_view request);

    /// What the game says of itself with every batch: "zoom", "platform" and so on.
    using Form = std::map<std::string, std::string, std::less<>>;

    // Who asks.
    Player* player = nullptr;
    engine::Text device;
    Form form;
    /// When he did it, in milliseconds: what can wait comes later.
    double madeAt = 0;
    /// The same in whole seconds, rounded as in the game.
    double Seconds() const { return std::nearbyint(madeAt / 1000); }
    /// To open others, too.
    Players* players = nullptr;

    /// The answer has the whole profile, and not only what has changed.
    bool wantsProfile = false;
    /// What the game handles besides.
    engine::Json::List replies;

protected:
    void Reply(std::string_view method, engine::Json value) {
        replies.push_back(ReplyItem(method, std::move(value)));
    }
};
