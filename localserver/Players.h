#pragma once

#include <map>

#include "localserver/Player.h"

/// All players that this server knows, a file each. They are read when they are first asked for; what then
/// happens to them is kept by Save alone, and a copy of this brings them back to where they were.
class Players {
public:
    explicit Players(std::string folder) : _folder(std::move(folder)) {}

    /// Made from the starter profile when he is new. An error for an id that can't be a file's name.
    Player& Open(const std::string& userId, const engine::Text& device);
    // None when there is no such player.

    Player* Find(int id);
    Player* FindUser(const std::string& userId);

    std::vector<Player*> All();

    void Save() const;

private:
    Player& Read(const std::string& userId);
    std::vector<std::string> UserIds() const;

    std::string _folder;
    std::map<std::string, Player> _open;
};
