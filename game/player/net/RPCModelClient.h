#pragma once

#include "engine/data/Json.h"

/// What requests do to the player on this device. The others do not exist yet.
class RPCModelClient {
public:
    /// Whether the request may be sent; none when there is no such request.
    static std::optional<bool> Apply(std::string_view name, const engine::Json::List& values) {
        return name == "PurchaseProduct" ? std::optional(true) : std::nullopt;
    }
};
