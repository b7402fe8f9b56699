#pragma once

#include "localserver/TestGameService.h"
#include "localserver/TestShop.h"

/// Answers the requests of the game, also those to the platform's services.
class GameServer {
public:
    static constexpr std::string_view Path = "/ZN4/";

    /// The folder has the players' files.
    explicit GameServer(std::string folder) : _folder(std::move(folder)), _shop(_folder), _games(_folder) {}

    /// Whether the request is for this server.
    static bool Serves(const HttpServer::Request& request);
    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    std::string _folder;
    TestShop _shop;
    TestGameService _games;
};
