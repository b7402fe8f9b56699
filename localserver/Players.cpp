#include "localserver/Players.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/Identifys.h"

using namespace engine;

Player& Players::Open(const std::string& userId, const Text& device) {
    if (userId.empty()) throw Error("a player without an id");
    Identifys::CheckUserId(userId);
    const bool isOpen = _open.contains(userId);
    Player& player = Read(userId);
    if (isOpen || !player.IsNew()) return player;
    player.AddDevice(device);
    const std::string path = Files::InstalledFolder() + "/localserver/starter.json";
    const Json starter = Json::ParseObject(Files::Read(path).value_or(""), path);
    for (const auto& [key, value] : starter.Members()) player.Set(key, value);
    player.Set("id", Random::Shared().Range(100'000, 1'000'000'000));
    player.Set("CreateAt", DateTime::FromUnix(Time::UtcMilliseconds()).ToText());
    return player;
}

Player* Players::Find(int id) {
    for (Player* player : All())
        if ((*player)["id"] == Json(id)) return player;
    return nullptr;
}

Player* Players::FindUser(const std::string& userId) {
    const auto known = UserIds();
    return std::ranges::find(known, userId) != known.end() ? &Read(userId) : nullptr;
}

std::vector<Player*> Players::All() {
    std::vector<Player*> all;
    for (const auto& userId : UserIds()) all.push_back(&Read(userId));
    return all;
}

void Players::Save() const {
    for (const auto& [userId, player] : _open) player.Save();
}

Player& Players::Read(const std::string& userId) {
    return _open.try_emplace(userId, _folder, userId).first->second;
}

std::vector<std::string> Players::UserIds() const {
    std::vector<std::string> ids;
    if (!Files::Exists(_folder)) return ids;
    for (const auto& file : Files::List(_folder))
        if (file.ends_with(".json")) ids.push_back(file.substr(0, file.size() - 5));
    return ids;
}
