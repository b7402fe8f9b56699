#include "game/player/net/ServiceClient.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/common/Identifys.h"
#include "game/player/net/ServerConfig.h"

using namespace engine;

void ServiceClient::Ask(const char* path, const Text& player, HttpRequest::Fields fields, Answer handle) {
    ++_questions;
    fields.push_back({"player", player});
    StartRoutine(
        Wait(player, HttpRequest::PostForm(ServerConfig::ServiceUrl() + path, fields), std::move(handle)));
}

Routine ServiceClient::Wait(Text player, Ref<HttpRequest> request, Answer handle) {
    co_await request;
    --_questions;
    if (player != Identifys::PublicId()) co_return;
    const bool isAnswered = request->Status() == 200;
    if (!isAnswered)
        Log::Warning(Format("a service does not answer: {0} {1}", request->Status(), request->ErrorText()));
    handle(isAnswered ? Json::Parse(request->Body()).value_or(Json()) : Json());
}
