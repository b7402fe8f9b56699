#include "localserver/GameServer.h"

#include "engine/system/Files.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/Identifys.h"
#include "game/player/net/ServerHelper.h"
#include "localserver/Batch.h"
#include "localserver/platform/TestCinema.h"
#include "localserver/platform/TestGameService.h"
#include "localserver/platform/TestShop.h"

using namespace engine;

namespace {

HttpServer::Answer Continue(const std::shared_ptr<Batch>& batch) {
    const auto answer = batch->GoOn();
    if (!answer) return {.goOn = [batch] { return Continue(batch); }};
    const Json reply = Json::Object{{"jsonrpc", "2.0"}, {"method", "HandleResponse"}, {"params", *answer}};
    return {DESEncryption::Encrypt(reply.Write(), EmbeddedConfig::Http())};
}

}  // namespace

bool GameServer::Serves(const HttpServer::Request& request) {
    const auto isBelow = [&](std::string_view path) { return request.path.starts_with(path); };
    return isBelow(Path) || request.path == IdentityPath || isBelow(TestShop::Path) ||
           isBelow(TestCinema::Path) || isBelow(TestGameService::Path);
}

/// The same text as long as its players are the same, whatever address it has.
std::string GameServer::Identity() const {
    const std::string path = _folder + "/identity";
    if (!Files::Exists(path)) Files::Write(path, Identifys::NewUuid());
    return Files::Read(path).value_or("");
}

HttpServer::Answer GameServer::Handle(const HttpServer::Request& request) const {
    if (request.path == IdentityPath) return {Identity()};
    if (request.path.starts_with(TestShop::Path)) return TestShop(_folder).Handle(request);
    if (request.path.starts_with(TestCinema::Path)) return TestCinema(_folder).Handle(request);
    if (request.path.starts_with(TestGameService::Path)) return TestGameService(_folder).Handle(request);
    if (request.path.ends_with("/Promotion.php")) return {"<h1>Nothing is promoted on this machine.</h1>"};
    const auto data = request.fields.find("RPCData");
    if (data == request.fields.end()) return {"nothing is here", 404};
    // A guest's game may still run when somebody else serves at his host's address.
    const auto host = request.fields.find("host");
    if (host != request.fields.end() && host->second != Identifys::HostId(Identity()))
        return {"this was meant for another server", ServerHelper::OtherServer};
    const auto envelope = Json::Parse(DESEncryption::Decrypt(data->second, EmbeddedConfig::Http()));
    if (!envelope) return {"no requests", 400};
    const Json& params = (*envelope)["params"];
    return Continue(std::make_shared<Batch>(_folder, params[1].ToText(), params[2].ToText(), request.fields,
                                            params[0].Items(), request.isFromHere));
}
