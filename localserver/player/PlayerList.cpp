#include "localserver/player/PlayerList.h"

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/system/Files.h"

using namespace engine;

PlayerList& PlayerList::Of(const std::string& folder) {
    static PerRun<std::map<std::string, PlayerList>> lists;
    PlayerList& list = lists->try_emplace(folder, folder).first->second;
    list.Renew();
    return list;
}

const std::string* PlayerList::Find(int id) const {
    const auto found = _userIds.find(id);
    return found != _userIds.end() ? &found->second : nullptr;
}

const std::string* PlayerList::FindOwner(const Text& key, const Text& socialUserId) const {
    const auto found = _owners.find({key, socialUserId});
    return found != _owners.end() ? &found->second : nullptr;
}

void PlayerList::Renew() {
    const auto changed = _watch.Changes();
    if (!changed) {
        _all.clear();
        _userIds.clear();
        _owners.clear();
    }
    for (const std::string& file : changed ? *changed : Files::List(_folder)) Contain([&] { Read(file); });
}

/// Reads a player's file anew. Without one, or while it is damaged, he is unknown.
void PlayerList::Read(const std::string& file) {
    constexpr std::string_view Kind = ".json";
    if (!file.ends_with(Kind)) return;
    const std::string userId = file.substr(0, file.size() - Kind.size());
    if (const auto former = _all.find(userId); former != _all.end()) {
        _userIds.erase(former->second.id);
        std::erase_if(_owners, [&](const auto& owner) { return owner.second == userId; });
        _all.erase(former);
    }
    const Player player(_folder, userId);
    if (player.IsNew()) return;
    const Standing& standing = _all.emplace(userId, player).first->second;
    _userIds[standing.id] = userId;
    for (const auto& [platform, key] : Player::SocialIdKeys)
        if (const Text account = player[key].ToText(); !account.IsEmpty()) _owners[{key, account}] = userId;
}
