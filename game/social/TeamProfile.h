#pragma once

#include <map>

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/social/PendingData.h"
#include "game/social/TeamGift.h"
#include "game/social/TeamMember.h"
#include "game/social/TeamPvpBonus.h"
#include "game/social/TeamRights.h"

/// How players join a team: at once, when somebody agrees, or not at all.
enum class TeamTypeEnum { TeamType_Allow, TeamType_Verify, TeamType_Closed };
enum class TeamStatusEnum { TEAM_UNAVAILABLE, TEAM_AVAILABLE };

/// A team, as the game server last described it. That of the player is ProfileMgr::TeamProfile(), and only
/// TeamManager::UpdateTeamProfile changes it; TeamInfoPool has the others.
class TeamProfile : public engine::Shared {
public:
    int id = 0;  // 0 for none
    engine::Text TeamName;
    engine::Text TeamTag;
    engine::Text TeamAvatar;  // its emblem
    TeamTypeEnum TeamType = TeamTypeEnum::TeamType_Allow;
    int TeamRequire = 0;  // medals that one needs to join
    int TeamCount = 0;    // places for members
    int TeamPoint = 0;    // medals of all members
    engine::Text TeamDesc;
    engine::OrderedMap<int, engine::Ref<TeamMember>> TeamMembers;  // by their ids
    int TeamMemberCount = 0;
    std::map<int, PendingData> PendingList;  // by the ids of those who ask to join
    std::map<int, double> BlackList;         // until when a player may not join, in seconds
    TeamStatusEnum Status = TeamStatusEnum::TEAM_UNAVAILABLE;
    engine::Text TeamConvId;  // the conversation of its members
    int SeasonRank = 0;
    int64_t UpdateTime = 0;           // in milliseconds on the server's clock
    std::vector<TeamGift> TeamGifts;  // those shared with the player, the newest first
    TeamPvpBonus PvpBonus;            // the weekly chest, for the player's own team

    /// Reads all that the description contains, and leaves the rest. Without a time it is of this moment.
    void LoadProfile(const engine::Json& team, int64_t updateTime = 0);
    void Fields(RecordFields& record);

    /// None when he is no member.
    TeamMember* GetTeamMember(int memberId) const;
    bool HasTeamMember() const { return !TeamMembers.empty(); }
    bool IsInTeam(int playerId) const { return GetTeamMember(playerId); }
    /// The same for somebody's id at the messaging service.
    bool IsInTeam(const engine::Text& clientId) const;
    /// The members' ids at the messaging service. For scripts.
    std::vector<engine::Text> ClientIds() const;
    bool IsMyTeam(int teamId) const { return teamId == id; }

    TeamTitleEnum GetTeamTitle(int playerId) const;
    bool CanEditTeam(int playerId) const { return TeamRights::MayLead(GetTeamTitle(playerId)); }
    bool CanInvite(int playerId) const { return CanEditTeam(playerId); }
    bool CanKickout(int playerId) const { return CanEditTeam(playerId); }

    bool IsFull() const { return TeamMemberCount >= TeamCount; }
    bool TeamUpgradeable() const;
    /// How many places a team with so many can buy at once, and their price.
    static int PlacesAfter(int places);
    static Cost PriceOfPlaces(int places);
    bool InPendingList(int playerId) const { return PendingList.contains(playerId); }
    bool IsInBlackList(int playerId, double now = Now()) const;
    /// Whether a player with so many medals may join, or ask to. Otherwise `reason` says why not: the team is
    /// gone (1), closed (2) or full (3), he is barred for so many whole days (4), or has too few medals (5).
    /// The server decides with it, too, and passes its own time.
    bool CanJoin(int playerId, int medal, int& reason, int& forbiddenDay, double now = Now()) const;

    // These are 0 for who is no member.
    int64_t GetJoinTime(int playerId) const;
    int64_t GetRealyJoinTime(int playerId) const;
    int SeasonReward(int playerId) const;
    bool HasSeasonReward(int playerId) const { return SeasonReward(playerId) > 0; }

    const std::vector<TeamGift>& GetTeamGifts() const { return TeamGifts; }
    /// How many gifts wait for the player.
    int GetCanReceiveTeamGiftCount() const;

private:
    static double Now();
    void LoadMembers(const engine::Json& members);
    void LoadGifts(const engine::Json& gifts);
};
