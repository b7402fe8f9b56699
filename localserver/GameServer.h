#pragma once

#include "localserver/HttpServer.h"

/// Speaks the game's channel.
class GameServer {
public:
    /// The players are kept in the folder.
    explicit GameServer(std::string folder) : _folder(std::move(folder)) {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    std::string _folder;
};
