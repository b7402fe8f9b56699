#pragma once

#include "engine/data/Json.h"

/// Sends requests of the player to the game server: `Client::Request("UpgradePlaneLevel", {planeCode})`. The
/// answer is false when the game refuses the request itself.
class Client {
public:
    /// Sends a request. If it is one that needs an answer, the player can tap nothing until that has come.
    static bool Request(std::string_view method, const engine::Json::List& values = {});
    static bool RequestWithoutMask(std::string_view method, const engine::Json::List& values = {});
};
