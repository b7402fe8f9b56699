#pragma once

#include "localserver/Call.h"
#include "localserver/HttpServer.h"

/// Speaks the game's channel: takes a batch of requests, does them, and answers with what changed.
class GameServer {
public:
    explicit GameServer(std::string folder);

    HttpServer::Answer Handle(const HttpServer::Request& request);

private:
    engine::Json Answer(const engine::Json& batch, const HttpServer::Request& request);
    void Do(const engine::Json& item, Call& call) const;

    Players _players;
    Requests _requests;
};
