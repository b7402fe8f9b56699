#pragma once

#include "localserver/TestShop.h"

/// Answers the requests of the game, also those to the store.
class GameServer {
public:
    /// The folder has the players' files.
    explicit GameServer(std::string folder) : _folder(std::move(folder)), _shop(_folder) {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    std::string _folder;
    TestShop _shop;
};
