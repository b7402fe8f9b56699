#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/common/GameConfig.h"

/// Where the game server of the player's region is.
class ServerConfig : public engine::Asset {
public:
    /// None when there is no such server.
    static engine::Text Url();
    /// For the rest of the run, whatever the region.
    static void SetUrl(const engine::Text& address);
    /// In seconds.
    static int TimeOut();
    /// Of the key with which the server signs scripts, in Base64. While it is empty, none is run.
    static engine::Text PublicKey();

    // Pages of the same server, for the browser.
    static engine::Text RateUrl() { return PageUrl("Rate"); }
    static engine::Text StoreUrl() { return PageUrl("Store"); }
    static engine::Text GetPromotionUrl(std::string_view product);

    engine::OrderedMap<GameFramework::ServerRegion, engine::Text> _urls;
    int _timeOut = 30;
    engine::Text _publicKey = "";

private:
    static engine::Text PageUrl(std::string_view page);
};
