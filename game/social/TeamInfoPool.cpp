/*
 * Shows a team's page at once when its description is fresh, and otherwise asks the server and
 * shows the page when the answer comes. Descriptions are kept by team id, but lookups of the
 * player's own team lead to his profile.
 */
#include "game/social/TeamInfoPool.h"

#include "engine/core/FindOr.h"
#include "engine/scene/Scenes.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void TeamInfoPool::ShowTeamInfo(int teamId, const Text& fromPage) {
    const UserProfile& player = *UserProfile::Inst();
    if (player.InTeam() && player.TeamId == teamId)
        return ShowPage(ProfileMgr::TeamProfile(), "PopPage_Team");
    // Kept for the answer, which arrives in UpdateTeamInfo without the page's name. A later call
    // replaces it.
    _fromPage = fromPage;
    const TeamProfile* team = GetProfile(teamId);
    // UpdateTime is compared in milliseconds, so 300 seconds become 300000.
    const double outdated = TimeManager::InstAC()->ServerTime_MS() - UpdateInterval * 1000.0;
    // A description without members isn't enough for the page, however new it is.
    if (team && team->HasTeamMember() && static_cast<double>(team->UpdateTime) > outdated)
        ShowPage(*team, fromPage);
    else
        Client::Request("GetTeamInfo", {teamId});
}

void TeamInfoPool::UpdateTeamInfo(const Json& team) {
    if (team.Contains("id")) ShowPage(Load(team), _fromPage);
}

TeamProfile* TeamInfoPool::GetProfile(int teamId) const {
    TeamProfile& own = ProfileMgr::TeamProfile();
    const bool isOwn = UserProfile::Inst()->InTeam() && own.IsMyTeam(teamId);
    return isOwn ? &own : FindOr(_described, teamId, nullptr).Get();
}

TeamProfile& TeamInfoPool::Load(const Json& team) {
    const int id = NumberIn<int>(team["id"].ToText());
    Ref<TeamProfile>& kept = _described[id];
    if (!kept) kept = Make<TeamProfile>();
    kept->LoadProfile(team);
    // Never null here: the id is that of his own team or was just put into the map.
    return *GetProfile(id);
}

/// Teams have pages only in the hangar, and an answer can come late.
void TeamInfoPool::ShowPage(const TeamProfile& team, const Text& page) const {
    if (!Scenes::IsLoaded("Level2_3D")) return;
    const bool isOwn = team.id == UserProfile::Inst()->TeamId;
    PageMgr::ShowPopTabPage(page, isOwn ? "Team_MyTeamInfo" : "Team_OtherTeamInfo", {{"TeamId", team.id}});
}
