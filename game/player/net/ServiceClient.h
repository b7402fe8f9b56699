#pragma once

#include "engine/data/Json.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"

/// Talks to one of the small services beside the game server, which stand in for those of a platform.
class ServiceClient : public engine::Component {
public:
    /// Whether it waits for any answer.
    bool IsWaiting() const { return _questions > 0; }

protected:
    using Answer = engine::Callable<void(const engine::Json&)>;

    /// Asks for a path, such as "shop/inventory", in the name of a player. Without an answer it hands over
    /// null, and nothing at all when another player is there by then.
    void Ask(const char* path, const engine::Text& player, engine::HttpRequest::Fields fields, Answer handle);

private:
    engine::Routine Wait(engine::Text player, engine::Ref<engine::HttpRequest> request, Answer handle);

    int _questions = 0;  // without an answer yet
};
