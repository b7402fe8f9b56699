#pragma once

#include "engine/assets/Asset.h"

/// Where the servers of the battle rooms are, and what to ask of them.
class PhotonParams : public engine::Asset {
public:
    /// Leads the battle there. The names of rooms begin with it.
    engine::Text PluginName = "ZN4_V2";
    /// Players of different versions don't meet.
    int MatchVersion = 1;
    int Port = 5055;
    std::vector<engine::Text> AvailableAddress;
    // How often a player who has lost his connection is led back by himself, and again when he asks for it.
    int FirstReconnectTime = 3;
    int SecondReconnectTime = 1;

    static const PhotonParams& Inst();
    /// None when there is no server.
    engine::Text BestServerAddress() const;
};
