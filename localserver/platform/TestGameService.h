#pragma once

#include "localserver/platform/TestService.h"

/// Stands in for the platform's game service, where players sign in, are friends of each other and show what
/// they have achieved. What it knows of each is in a file of his own.
///
/// The chosen answer says how a sign-in ends: "Declined" or "Failed".
class TestGameService : public TestService {
public:
    static constexpr std::string_view Path = "/games/";

    explicit TestGameService(const std::string& playersFolder) : TestService(playersFolder + "/games") {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

    /// Whether the voucher says that the player with this social id has signed in on the device.
    bool HasVouched(const engine::Text& voucher, const engine::Text& socialUserId,
                    const engine::Text& device) const;

private:
    struct Account;

    engine::Json Vouch(const engine::Text& playerId, const engine::Text& device) const;
    engine::Json FriendsOf(const engine::Text& playerId) const;
};
