/*
 * Reads the server's addresses from one shared asset and derives others from them by cutting or
 * replacing parts of the text. The setters change that asset in memory, so every later call sees
 * the new address.
 */
#include "game/player/net/ServerConfig.h"

#include "engine/data/Texts.h"
#include "engine/system/Encoding.h"
#include "game/common/DataAsset.h"

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::ServerRegion;

namespace {

ServerConfig& Inst() { return DataAsset<ServerConfig>("ServerConfig"); }

}  // namespace

Text ServerConfig::UrlIn(ServerRegion region) {
    const auto& urls = Inst()._urls;
    const auto found = urls.find(region);
    return found == urls.end() ? Text() : found->second;
}

void ServerConfig::SetUrl(const Text& address) {
    for (const auto region : {ServerRegion::Global, ServerRegion::China}) Inst()._urls[region] = address;
}

// If the separator is at 4, start is 7; a name that ends before a colon at 10 has 3 characters,
// and just these are replaced.
void ServerConfig::SetMachine(const Text& name) {
    for (auto& [region, url] : Inst()._urls) {
        std::string address = url;
        const size_t start = address.find("://") + 3;
        url = address.replace(start, address.find_first_of(":/", start) - start, name);
    }
}

Text ServerConfig::ServiceUrl() {
    const std::string url = Url().Str();
    return url.substr(0, url.find('/', url.find("://") + 3) + 1);
}

int ServerConfig::TimeOut() { return Inst()._timeOut; }
Text ServerConfig::PublicKey() { return Inst()._publicKey; }

// PageUrl has already begun the query with a question mark, so this parameter follows with an
// ampersand.
Text ServerConfig::GetPromotionUrl(std::string_view product) {
    return PageUrl("Promotion") + "&p=" + ToUrl(product);
}

Text ServerConfig::PageUrl(std::string_view page) {
    return Replace(Url(), "index", page) + "?channelId=" + GameConfig::ChannelId();
}
