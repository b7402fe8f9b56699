#pragma once

#include "game/common/MonoSingleton.h"

/// The way to the game server. It has no requests yet.
class Server : public MonoSingleton<Server> {
public:
    /// Forgets the requests that wait in memory; those saved in the player's file stay.
    void ClearRPCData() {}

protected:
    void Construct() override {}
    void Release() override {}
};
