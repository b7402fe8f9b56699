#pragma once

#include <map>
#include <unordered_map>

#include "localserver/player/FolderWatch.h"
#include "localserver/social/Team.h"

/// All teams of the players in a folder, as their files are, and those of the rivals. The files are read when
/// the list is first asked for, and again when they change.
class TeamList {
public:
    /// Where the teams' files are, in the players' folder.
    static std::string FileOf(int teamId) { return "teams/" + std::to_string(teamId) + ".json"; }
    /// The list of a folder as it is now.
    static TeamList& Of(const std::string& folder);

    explicit TeamList(const std::string& folder) : _folder(folder + "/teams"), _watch(_folder) {}

    const std::map<int, Team>& All() const { return _all; }
    /// None when there is no such team.
    const Team* Find(int id) const;
    /// The id of the player's team; 0 when he is in none.
    int TeamOf(int playerId) const;

private:
    void Renew();
    void Read(const std::string& file);
    void Forget(int id);
    void Add(Team team);

    std::string _folder;
    FolderWatch _watch;
    std::map<int, Team> _all;
    std::unordered_map<int, int> _teamOf;  // by the members' ids
};
