#pragma once

#include "engine/data/Json.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"

/// Asks the small services beside the game server, which stand in for those of a platform.
class ServiceClient {
public:
    using Fields = engine::HttpRequest::Fields;
    using Answer = engine::Callable<void(const engine::Json&)>;

    /// Asks for a path, such as "shop/inventory". Without an answer it hands over null, and nothing at all
    /// when the component has gone by then.
    static void Ask(engine::Component& asker, const engine::Text& path, const Fields& fields, Answer handle);
};
