#pragma once

#include <map>
#include <optional>

#include "localserver/Player.h"

/// All players that this server knows, a file each.
class Players {
public:
    explicit Players(std::string folder) : _folder(std::move(folder)) {}

    /// Made from the starter profile when he is new. An error for an id that can't be a file's name.
    Player Open(const std::string& userId, const engine::Text& device) const;
    /// None when there is no such player.
    std::optional<Player> Find(int id) const;

private:
    std::vector<std::string> UserIds() const;

    std::string _folder;
};
