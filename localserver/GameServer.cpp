#include "localserver/GameServer.h"

#include "engine/core/Log.h"
#include "engine/data/DateTime.h"
#include "engine/scene/Time.h"
#include "game/boot/EmbeddedConfig.h"
#include "game/common/DESEncryption.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

// What the game shows for these numbers is in its texts.
constexpr const char* RequestRefused = "-32052";
constexpr const char* OtherDevice = "-32009";

/// So many answers are kept at least. The last batch, which can be longer, may always come again.
constexpr size_t Remembered = 200;

Json ErrorItem(const char* code, std::string_view message) {
    return ReplyItem("ProcessError", Json::List{code, message});
}

/// Battles against others are counted in seasons of half a month.
Json SeasonTime() {
    const DateTime now = DateTime::FromUnix(Time::UtcMilliseconds())
                             .AddSeconds(static_cast<double>(TimeManager::ServerTimezoneOffsetSeconds()));
    const DateTime month(now.Year(), now.Month(), 1), middle = month.AddDays(15);
    const bool isFirstHalf = now < middle;
    const DateTime start = isFirstHalf ? month : middle, end = isFirstHalf ? middle : month.AddMonths(1);
    return Json::Object{{"startAt", start.ToText("yyyy-MM-dd")}, {"endAt", end.ToText("yyyy-MM-dd")}};
}

}  // namespace

GameServer::GameServer(std::string folder) : _players(std::move(folder)) {
    for (const auto& feature : {AccountRequests(), PlaneRequests()})
        _requests.insert(feature.begin(), feature.end());
}

HttpServer::Answer GameServer::Handle(const HttpServer::Request& request) {
    const auto data = request.fields.find("RPCData");
    if (data == request.fields.end()) return {"nothing is here", 404};
    const auto envelope = Json::Parse(DESEncryption::Decrypt(data->second, EmbeddedConfig::Http()));
    if (!envelope) return {"no requests", 400};
    const Json reply = Json::Object{
        {"jsonrpc", "2.0"}, {"method", "HandleResponse"}, {"params", Answer((*envelope)["params"], request)}};
    return {DESEncryption::Encrypt(reply.Write(), EmbeddedConfig::Http())};
}

Json GameServer::Answer(const Json& batch, const HttpServer::Request& request) {
    const Text userId = batch[1].ToText(), device = batch[2].ToText();
    Player player = _players.Open(userId, device);
    if (!player.HasDevice(device)) return Json::List{ErrorItem(OtherDevice, userId)};

    const Json before = player.Profile();
    bool wantsProfile = false;
    Json::List replies(1);
    for (size_t i = 0; i < batch[0].Size(); ++i) {
        const Text text = batch[0][i].ToText();
        // A batch comes again when its answer got lost: its requests are answered as before, not done again.
        const bool isKnown = player.HasAnswered(text);
        if (!isKnown) {
            const Json item = Json::Parse(text).value_or(Json());
            Call call{_players, player, device, request.fields, item["params"]};
            Do(item, call);
            wantsProfile |= call.wantsProfile;
            player.Remember(text, std::move(call.replies));
        }
        wantsProfile |= isKnown;
        const auto& answers = *player.Answers(text).As<Json::List>();
        replies.insert(replies.end(), answers.begin(), answers.end());
    }
    player.ForgetAllBut(std::max(Remembered, batch[0].Size()));
    player.Save();

    Json changes = wantsProfile ? player.Profile() : player.ChangesSince(before);
    changes.Set("ServerTime", Time::UtcMilliseconds());
    if (wantsProfile) changes.Set("SeasonTime", SeasonTime());
    replies.front() = ReplyItem("UpdateProfile", std::move(changes));
    return replies;
}

void GameServer::Do(const Json& item, Call& call) const {
    const Text method = item["method"].ToText();
    const auto request = _requests.find(method);
    if (request == _requests.end()) return Log::Info("Nobody answers " + method + " yet");
    const Player before = call.player;
    try {
        request->second(call);
        Log::Info(method);
    } catch (const std::exception& refusal) {
        // The game has done it already: the whole profile puts it right.
        call.player = before;
        call.wantsProfile = true;
        const auto* known = dynamic_cast<const Refusal*>(&refusal);
        call.replies = Json::List{ErrorItem(known ? known->code : RequestRefused, refusal.what())};
        Log::Info(method + " refused: " + refusal.what());
    }
}
