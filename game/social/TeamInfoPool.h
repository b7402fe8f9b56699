#pragma once

#include <unordered_map>

#include "game/player/PlayerRecord.h"
#include "game/social/TeamProfile.h"

/// Opens the pages of teams, and keeps what the server has said of them for a while.
class TeamInfoPool : public PlayerRecord<TeamInfoPool> {
public:
    /// Seconds after which the server is asked again for a team.
    static constexpr int UpdateInterval = 300;

    /// Opens a team's page as a tab of the page that asks; the player's own team has a page of its own. A
    /// team that is not known yet is shown when the server has answered.
    void ShowTeamInfo(int teamId, const engine::Text& fromPage);
    /// Takes over the server's answer.
    void UpdateTeamInfo(const engine::Json& team);

    /// The player's own team, or another one that is known; otherwise none.
    TeamProfile* GetProfile(int teamId) const;
    /// Reads a description of a team, and returns what `GetProfile` does from now on. The player's own team
    /// stays as it is, since the description may be short or late; it counts when he has left the team.
    TeamProfile& Load(const engine::Json& team);

private:
    void ShowPage(const TeamProfile& team, const engine::Text& page) const;

    std::unordered_map<int, engine::Ref<TeamProfile>> _described;
    engine::Text _fromPage;  // the page that asked last
};
