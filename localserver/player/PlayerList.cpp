/*
 * Keeps an index of a folder's player files in memory: standings by user id, and user ids by
 * player id and by platform account. Each request through `Of` first brings the index up to date,
 * and a file that is read again is forgotten before its player is added. When two files hold the
 * same player id, one counts and the other waits among the copies.
 */
#include "localserver/player/PlayerList.h"

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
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
    // Without a list of changes, the maps start empty again and every file in the folder is read.
    if (!changed) {
        _all.clear();
        _userIds.clear();
        _owners.clear();
        _copies.clear();
    }
    for (const std::string& file : changed ? *changed : Files::List(_folder)) Contain([&] { Read(file); });
}

/// Reads a player's file anew. While it is damaged, he is unknown. When it has gone, a copy may take its
/// place.
void PlayerList::Read(const std::string& file) {
    const std::string kind = ".json";
    if (!file.ends_with(kind)) return;
    const std::string userId = file.substr(0, file.size() - kind.size());
    // Forgetting comes before reading, so that a file that can't be read leaves nothing outdated
    // behind.
    Forget(userId);
    const Player player(_folder, userId);
    if (!player.IsNew()) return Add(player);
    // The set is emptied first, since reading a copy changes it: Add may put the same file back.
    for (const std::string& copy : std::exchange(_copies, {})) Contain([&] { Read(copy + kind); });
}

void PlayerList::Forget(const std::string& userId) {
    _copies.erase(userId);
    const auto former = _all.find(userId);
    if (former == _all.end()) return;
    _userIds.erase(former->second.id);
    std::erase_if(_owners, [&](const auto& owner) { return owner.second == userId; });
    _all.erase(former);
}

void PlayerList::Add(const Player& player) {
    const std::string& userId = player.UserId();
    if (const auto other = _userIds.find(player.Id()); other != _userIds.end()) {
        const bool isFirst = YieldsTo(other->second, player);
        // This is a text of its own, since Forget erases the entry that `other` points to.
        const std::string copy = isFirst ? other->second : userId;
        Log::Warning(Format("{0}/{1}.json does not count: another file has player {2}, too", _folder, copy,
                            player.Id()));
        if (isFirst) Forget(copy);
        // This follows Forget, which would take the id out of the copies again.
        _copies.insert(copy);
        if (!isFirst) return;
    }
    const Standing& standing = _all.emplace(userId, player).first->second;
    _userIds[standing.id] = userId;
    for (const auto& [platform, key] : Player::SocialIdKeys)
        if (const Text account = player[key].ToText(); !account.IsEmpty()) _owners[{key, account}] = userId;
}

/// The file in which he has played on counts, or the one that is named after his first device. What he did in
/// the future, he did under a wrong date.
bool PlayerList::YieldsTo(const std::string& userId, const Player& player) const {
    const auto claim = [](const Player& file) {
        const double lastDeed = file.ClockChangeSinceLastDeed() ? 0 : file.LastDeed();
        return std::pair(lastDeed, file.Devices().Has(file.UserId()));
    };
    // The last deed decides first. When it is equal, a file with its own user id among its devices
    // beats one without, and in a full tie the known file stays.
    return claim(Player(_folder, userId)) < claim(player);
}
