#pragma once

#include "localserver/HttpServer.h"

/// Answers the requests of the game.
class GameServer {
public:
    /// The folder has the players' files.
    explicit GameServer(std::string folder) : _folder(std::move(folder)) {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    std::string _folder;
};
