#include "localserver/social/RivalTeams.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

/// A row such as {"id": 40151, "TeamName": "Storm Petrels", "TeamAvatar": "37", "rivals": [12, 17, 40]}. Of
/// the rivals, who are named by their places among all of them, the first is the commander, and one in five a
/// deputy.
Team Read(const Json& row) {
    constexpr int64_t Founded = 1'577'836'800;
    Team team = ReadRecord<Team>(row);
    team.conversation = "team-0-" + std::to_string(team.id);  // no player has the id 0
    for (const Json& rival : row["rivals"].Items()) {
        const bool isFirst = team.members.empty(), isDeputy = team.members.size() % 5 == 1;
        Team::Member& member = team.members[-RequireValue<int>(rival)];
        member.joined = Founded + static_cast<int64_t>(team.members.size());
        if (isDeputy) member.title = TeamTitleEnum::TITLE_DEPUTYCOMMANDER;
        if (isFirst) member.title = TeamTitleEnum::TITLE_COMMANDER;
    }
    return team;
}

}  // namespace

const std::vector<Team>& RivalTeams::All() {
    static PerRun<std::vector<Team>> teams;
    if (!teams->empty()) return *teams;
    const std::string path = Files::InstalledFolder() + "/localserver/rivalTeams.json";
    const Json table = Json::ParseObject(Files::Read(path).value_or(""), path);
    for (const Json& row : table["teams"].Items()) teams->push_back(Read(row));
    return *teams;
}

const Team* RivalTeams::Find(int teamId) {
    const auto found = std::ranges::find(All(), teamId, &Team::id);
    return found != All().end() ? &*found : nullptr;
}
