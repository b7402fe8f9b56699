#pragma once

#include <cmath>

#include "engine/core/Error.h"
#include "engine/reflect/ClassInfo.h"
#include "localserver/player/Players.h"

/// An error that the player is told of. The code is the key of a text, in which {0} is the message.
class Refusal : public engine::Error {
public:
    explicit Refusal(const engine::Text& code) : Refusal(code, code) {}
    Refusal(const engine::Text& code, const engine::Text& message) : Error(message), code(code) {}
    engine::Text code;
};

/// A reply: the name of a method of the game's RPCModelServer, and its value.
engine::Json ReplyItem(std::string_view method, engine::Json value);

/// Base of the requests of a feature: public methods with the names and values that the game sends. They
/// change players and add replies. After an error the request is undone, and the game gets the server's
/// values again.
class Requests : public engine::Shared {
public:
    /// The class that has a method for the request; none when no feature has one.
    static const engine::ClassInfo* FeatureOf(std::string_view request);

    /// Values that the game sends with every batch: "zoom", "platform" and so on.
    using Form = std::map<std::string, std::string, std::less<>>;

    // The player who has sent the request.
    Player* player = nullptr;
    engine::Text device;
    Form form;
    /// When the game made the request, in milliseconds. It may have been sent later.
    double madeAt = 0;
    /// The same time in whole seconds, rounded as in the game.
    double Seconds() const { return std::nearbyint(madeAt / 1000); }
    /// The time for gifts that there are once a day: the same hour, but at most two days ago. Otherwise a
    /// changed game could say after a month that its player was there every day.
    double GiftSeconds() const;
    /// The same on the player's clock.
    engine::DateTime GiftTime() const { return player->OnHisClock(GiftSeconds() * 1000); }
    /// Gives access to other players.
    Players* players = nullptr;

    /// Whether the answer contains the whole profile, and not only the changes.
    bool wantsProfile = false;
    /// Further replies, which the game handles after the changes.
    engine::Json::List replies;
    /// Lets the game show what the player has just got. The tag says for what.
    void ShowReward(std::string_view tag, engine::Json content);

protected:
    /// It is an error when the player does not own the plane.
    void RequirePlane(const engine::Text& planeCode) const;
    /// The player's team. It is refused when he has none any more.
    Team& OwnTeam() const;
    void Reply(std::string_view method, engine::Json value) {
        replies.push_back(ReplyItem(method, std::move(value)));
    }
};
