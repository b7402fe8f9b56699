/*
 * Posts a form to a service and gives the parsed answer to the asker's callback, in a routine that
 * the asker runs.
 */
#include "game/player/net/ServiceClient.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/player/net/ServerConfig.h"

using namespace engine;

namespace {

// The callback is called once for either outcome: a status other than 200 and a body that is no
// JSON both give it null.
Routine HandOver(Ref<HttpRequest> request, ServiceClient::Answer handle) {
    co_await request;
    const bool isAnswered = request->Status() == 200;
    if (!isAnswered)
        Log::Warning(Format("a service does not answer: {0} {1}", request->Status(), request->ErrorText()));
    handle(isAnswered ? Json::Parse(request->Body()).value_or(Json()) : Json());
}

}  // namespace

void ServiceClient::Ask(Component& asker, const Text& path, const Fields& fields, Answer handle) {
    const auto patience = static_cast<float>(ServerConfig::TimeOut());
    const auto request = HttpRequest::PostForm(ServerConfig::ServiceUrl() + path, fields, patience);
    asker.StartRoutine(HandOver(request, std::move(handle)));
}
