#pragma once

#include "localserver/Requests.h"
#include "localserver/social/TeamView.h"

/// Requests for teams: the player's own one, and those that he finds. The device doesn't say when they were
/// made, since new members have to wait.
class TeamRequests : public Requests {
public:
    void CreateTeamWithConvId(const engine::Text& name, const engine::Text& emblem, TeamTypeEnum type,
                              int medals, const engine::Text& description, const engine::Text& conversation);
    void EditTeam(const engine::Text& emblem, TeamTypeEnum type, int medals, const engine::Text& description);
    void UpdateTeamScaleWithNum(int places);
    void ChangeTeamMemberTitle(int playerId, TeamTitleEnum title);
    void KickoutTeamPlayer(int playerId);
    void LeftTeam();

    void RequestJoinTeam(int teamId, const engine::Text& message);
    /// Agrees that somebody joins, or does not.
    void HandleRequestJoinTeam(int agrees, int playerId, const engine::Text& alias);

    /// Finds teams by a part of their name, or by their tag.
    void SearchTeam(const engine::Text& kind, const engine::Text& text, int minMedals, int minMembers,
                    int maxMembers, int canJoin);
    void GetCanJoinedTeams();
    void GetTeamInfo(int teamId);

private:
    TeamView View() const { return {*players, player->Id()}; }
    engine::Text NameOf(int playerId) const { return players->StandingOf(playerId).name; }
    /// It is an error when the player can't found or join a team. Another one may have let him in meanwhile.
    void RequireFree() const;
    /// The player's team. It is an error when he may not lead it.
    Team& LedTeam() const;
    void Describe(Team& team, const engine::Text& emblem, TeamTypeEnum type, int medals,
                  const engine::Text& description) const;
    /// Whether the player could join the team. The reason is that of TeamProfile::CanJoin.
    bool CanJoin(const Team& team, int& reason, int& days) const;
    /// Tells the team in its chat what the player has done, and to whom.
    void Tell(const Team& team, TEAM_OPERATION deed, const engine::Json::List& values = {}) const;
    void ReplyWithTeams(std::string_view reply, int minMedals,
                        const std::function<bool(const Team&)>& isWanted);
};
