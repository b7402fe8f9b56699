#pragma once

#include "engine/data/Json.h"
#include "game/common/MonoSingleton.h"

/// The way to the game server. Nothing goes there yet.
class Server : public MonoSingleton<Server> {
public:
    bool HandRequest(bool withMask, std::string_view method, const engine::Json::List& values) {
        return false;
    }
    /// Sends what waits.
    void Flush() {}
    /// Takes up what the last run could not send.
    void LoadRPCData() {}
    /// Forgets the requests that wait in memory; those saved in the player's file stay.
    void ClearRPCData() {}

protected:
    void Construct() override {}
    void Release() override {}
};
