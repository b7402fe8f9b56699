/*
 * Packs outgoing requests into a JSON-RPC 2.0 envelope and hands incoming ones to RPCModelServer.
 * A reply here has the form of a call: it names a method and carries params, not a result.
 */
#include "game/player/net/JsonRPC.h"

#include "engine/core/Log.h"
#include "engine/maths/Random.h"
#include "game/common/Identifys.h"
#include "game/player/net/RPCModelServer.h"
#include "game/player/net/ServerDialog.h"

using namespace engine;

std::string JsonRPC::ConstructJSONRPC(std::string_view method, const Text& userId, double time,
                                      const std::vector<std::string>& values) {
    // The whole batch becomes the first of the four params, as a list of texts. The cast cuts off
    // the fraction of the time: 12.9 is sent as 12.
    const Json::List batch(values.begin(), values.end());
    const Json envelope =
        Json::Object{{"jsonrpc", "2.0"},
                     {"method", method},
                     {"params", Json::List{batch, userId, Identifys::DeviceId(), static_cast<int64_t>(time)}},
                     {"id", Random::Shared().Range(0, 9999999)}};
    return envelope.Write();
}

bool JsonRPC::ParseJSONRPC(std::string_view json) {
    const Json envelope = Json::Parse(json).value_or(Json());
    const bool isReply =
        envelope["jsonrpc"].ToText() == "2.0" && envelope.Contains("method") && envelope.Contains("params");
    if (!isReply) {
        // "1557" is shown for an object that lacks one of these parts, "1555" for anything else.
        DiaplayErrorDialog(envelope.Is<Json::Object>() ? "1557" : "1555");
        return false;
    }
    // Errors here are only logged, since the server has answered in any case.
    Contain([&] {
        if (!RPCModelServer::Invoke(envelope["method"].ToText(), envelope["params"]))
            DiaplayErrorDialog("1556");
    });
    return true;
}

void JsonRPC::DiaplayErrorDialog(const Text& msg) { ServerDialog::Show("Error", msg, "", {"Ok"}); }
