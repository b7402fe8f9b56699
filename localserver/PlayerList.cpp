#include "localserver/PlayerList.h"

#include <algorithm>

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
    const auto found = std::ranges::find(_all, id, [](const auto& each) { return each.second.id; });
    return found != _all.end() ? &found->first : nullptr;
}

void PlayerList::Renew() {
    const auto changed = _watch.Changes();
    if (!changed) _all.clear();
    for (const std::string& file : changed ? *changed : Files::List(_folder)) Contain([&] { Read(file); });
}

/// Reads a player's file anew. Without one, or while it is damaged, he is unknown.
void PlayerList::Read(const std::string& file) {
    constexpr std::string_view Kind = ".json";
    if (!file.ends_with(Kind)) return;
    const std::string userId = file.substr(0, file.size() - Kind.size());
    _all.erase(userId);
    if (const Player player(_folder, userId); !player.IsNew()) _all.emplace(userId, player);
}
