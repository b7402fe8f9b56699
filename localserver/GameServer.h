#pragma once

#include "localserver/HttpServer.h"

/// Answers the requests of the game, also those to the small services that stand in for a platform's.
class GameServer {
public:
    /// The path of its addresses begins with this.
    static constexpr std::string_view Path = "/ZN4/";
    /// Here guests ask which server it is.
    static constexpr std::string_view IdentityPath = "/identity";

    /// The folder has the players' files.
    explicit GameServer(std::string folder) : _folder(std::move(folder)) {}

    /// Whether the request is for this server.
    static bool Serves(const HttpServer::Request& request);
    HttpServer::Answer Handle(const HttpServer::Request& request) const;

private:
    std::string Identity() const;

    std::string _folder;
};
