#pragma once

#include <map>

#include "localserver/Player.h"

/// All players that this server knows, a file each. They are read when they are first asked for. Changes are
/// stored only by Save, and can be undone with an earlier copy of this object.
class Players {
public:
    explicit Players(std::string folder) : _folder(std::move(folder)) {}

    /// Opens a player. A new one begins with the starter profile. An id that can't be the name of a file is
    /// an error.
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
