/*
 * Passes requests on to the Server instance and tells it whether to mask the screen; without an
 * instance, a request counts as refused.
 */
#include "game/player/net/Client.h"

#include "game/player/net/Server.h"

using namespace engine;

bool Client::Request(std::string_view method, const Json::List& values) {
    Server* server = Server::Inst();
    return server && server->HandRequest(true, method, values);
}

bool Client::RequestWithoutMask(std::string_view method, const Json::List& values) {
    Server* server = Server::Inst();
    return server && server->HandRequest(false, method, values);
}
