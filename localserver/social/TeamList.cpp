/*
 * Keeps the teams of one players' folder in memory, with an index from members to teams beside
 * them. Of brings the list up to date before it returns it: changed files are read one by one, and
 * when the watch names no changes, both maps are built anew from the rivals' teams, with the files
 * laid over them. Read replaces a team by Forget and then Add, which keeps the two maps in step.
 */
#include "localserver/social/TeamList.h"

#include "engine/core/FindOr.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/system/Files.h"
#include "localserver/player/CopiedFile.h"
#include "localserver/social/RivalTeams.h"

using namespace engine;

TeamList& TeamList::Of(const std::string& folder) {
    static PerRun<std::map<std::string, TeamList>> lists;
    TeamList& list = lists->try_emplace(folder, folder).first->second;
    list.Renew();
    return list;
}

const Team* TeamList::Find(int id) const {
    const auto found = _all.find(id);
    return found != _all.end() ? &found->second : nullptr;
}

int TeamList::TeamOf(int playerId) const { return FindOr(_teamOf, playerId, 0); }

void TeamList::Renew() {
    const auto changed = _watch.Changes();
    if (!changed) {
        _all.clear();
        _teamOf.clear();
        for (const Team& team : RivalTeams::All()) Add(team);
    }
    for (const std::string& file : changed ? *changed : Files::List(_folder)) Contain([&] { Read(file); });
}

/// Reads a team's file anew. Without one, a team of rivals is as it was at first, and any other is gone. A
/// copy beside it, which is not named like the team, changes nothing.
void TeamList::Read(const std::string& file) {
    constexpr std::string_view Kind = ".json";
    if (!file.ends_with(Kind)) return;
    const int number = ReadNumber<int>(file.substr(0, file.size() - Kind.size())).value_or(0);
    // The name must be just what FileOf writes. "007.json" may give the number 7, but FileOf(7)
    // ends with "/7.json", so the id becomes 0 and team 7 stays as it is.
    const int id = FileOf(number).ends_with("/" + file) ? number : 0;
    Forget(id);
    if (const std::string path = _folder + "/" + file; Files::Exists(path)) {
        Team team = ReadRecord<Team>(CopiedFile::Read(path));
        // The id inside must match the name, or the file would overwrite another team's entry.
        if (team.id == id) return Add(std::move(team));
        Log::Warning(Format("{0} does not count: it has team {1}", path, team.id));
    }
    if (const Team* team = RivalTeams::Find(id)) Add(*team);
}

void TeamList::Forget(int id) {
    // Entries go by team, not by player. If somebody moved from team 3 to 5 and file 5 was read
    // first, he already points to 5, and forgetting 3 leaves that alone.
    std::erase_if(_teamOf, [=](const auto& member) { return member.second == id; });
    _all.erase(id);
}

void TeamList::Add(Team team) {
    // The index is filled first, since the next line moves the team away.
    for (const auto& [playerId, member] : team.members) _teamOf[playerId] = team.id;
    _all.insert_or_assign(team.id, std::move(team));
}
