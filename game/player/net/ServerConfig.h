#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/common/GameConfig.h"

/// Has the address of the game server for the player's region.
class ServerConfig : public engine::Asset {
public:
    /// None when there is no such server.
    static engine::Text Url() { return UrlIn(GameFramework::GameConfig::Region()); }
    static engine::Text UrlIn(GameFramework::ServerRegion region);
    /// Sets another address for the rest of the run, for every region.
    static void SetUrl(const engine::Text& address);
    /// The same, but only for the machine: ports and paths stay.
    static void SetMachine(const engine::Text& name);
    /// The address of the services on the same machine, to which the path of one is added.
    static engine::Text ServiceUrl();
    /// The time limit for an answer, in seconds.
    static int TimeOut();
    /// The public key for the server's signatures of scripts, in Base64. While it is empty, no script of the
    /// server is run.
    static engine::Text PublicKey();

    // Addresses of the same server that are opened in a browser.
    static engine::Text RateUrl() { return PageUrl("Rate"); }
    static engine::Text StoreUrl() { return PageUrl("Store"); }  // for scripts
    static engine::Text GetPromotionUrl(std::string_view product);

    engine::OrderedMap<GameFramework::ServerRegion, engine::Text> _urls;
    int _timeOut = 30;
    engine::Text _publicKey = "";

private:
    static engine::Text PageUrl(std::string_view page);
};
