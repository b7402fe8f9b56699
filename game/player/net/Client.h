#pragma once

#include "engine/data/Json.h"

/// What the player does, told to the game server: `Client::Request("UpgradePlaneLevel", {planeCode})`. False
/// when it is refused here.
class Client {
public:
    /// Keeps the player's fingers off until the answer when the request is one that is sent at once.
    static bool Request(std::string_view method, const engine::Json::List& values = {});
    static bool RequestWithoutMask(std::string_view method, const engine::Json::List& values = {});
};
