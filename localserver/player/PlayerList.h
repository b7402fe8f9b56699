#pragma once

#include <map>
#include <set>
#include <unordered_map>

#include "localserver/league/Standing.h"
#include "localserver/player/FolderWatch.h"

/// What is known of all players in a folder without opening their files. These are read when the list is
/// first asked for, and again when they change, be it by hand. Of a player's file and its copies only one
/// counts.
class PlayerList {
public:
    /// The list of a folder as it is now.
    static PlayerList& Of(const std::string& folder);

    explicit PlayerList(const std::string& folder) : _folder(folder), _watch(folder) {}

    /// Keys are user ids.
    const std::map<std::string, Standing>& All() const { return _all; }
    /// The user id of the player with this id; none when there is no such player.
    const std::string* Find(int id) const;
    /// The user id of the player whose profile has this account at a platform's game service; none when none
    /// has.
    const std::string* FindOwner(const engine::Text& key, const engine::Text& socialUserId) const;

private:
    void Renew();
    void Read(const std::string& file);
    void Forget(const std::string& userId);
    void Add(const Player& player);
    bool YieldsTo(const std::string& userId, const Player& player) const;

    std::string _folder;
    FolderWatch _watch;
    std::map<std::string, Standing> _all;
    std::unordered_map<int, std::string> _userIds;
    /// User ids by the accounts: their keys in the profile, and their ids.
    std::map<std::pair<engine::Text, engine::Text>, std::string> _owners;
    std::set<std::string> _copies;  // files that don't count, by their user ids
};
