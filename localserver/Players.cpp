#include "localserver/Players.h"

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "localserver/ReadJson.h"

using namespace engine;

Player Players::Open(const std::string& userId, const Text& device) const {
    if (userId.empty()) throw Error("a player without an id");
    Identifys::CheckUserId(userId);
    Player player(_folder, userId);
    if (player.IsNew()) {
        player.AddDevice(device);
        const Json starter = ReadJson(Files::InstalledFolder() + "/localserver/starter.json");
        for (const auto& [key, value] : starter.Members()) player.Set(key, value);
        player.Set("id", Random::Shared().Range(100'000, 1'000'000'000));
        player.Set("CreateAt", DateTime::FromUnix(Time::UtcMilliseconds()).ToText());
    }
    return player;
}

std::optional<Player> Players::Find(int id) const {
    for (const auto& userId : UserIds())
        if (Player player(_folder, userId); player["id"] == Json(id)) return player;
    return std::nullopt;
}

std::vector<std::string> Players::UserIds() const {
    std::vector<std::string> ids;
    if (!Files::Exists(_folder)) return ids;
    for (const auto& file : Files::List(_folder))
        if (file.ends_with(".json")) ids.push_back(file.substr(0, file.size() - 5));
    return ids;
}
