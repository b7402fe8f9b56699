#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"
#include "game/config/GameMode.h"
#include "game/social/TeamProfile.h"

/// Asks the game server to change the player's team, and hears what came of it. Each request is tested here
/// first, and logged when the player may not make it.
class TeamManager : public Singleton<TeamManager> {
public:
    static constexpr int TEAMID_NULL = 0;

    /// The player as a member of his team; none when he has no team.
    static TeamMember* OwnMember();
    // What the player may do in his team.
    static bool CanEditTeam();
    static bool CanInvite();
    static bool CanKickout();

    /// Founds a team, with a conversation for its members. The player has paid already: when there can't be a
    /// conversation, `onFailed` gives that back.
    static void CreateTeam(const engine::Text& teamName, const engine::Text& teamAvatar,
                           TeamTypeEnum teamType, int teamRequire, const engine::Text& teamDesc,
                           const engine::Callable<void()>& onFailed);
    static void EditTeam(const engine::Text& teamAvatar, TeamTypeEnum teamType, int teamRequire,
                         const engine::Text& teamDesc);
    /// Buys places for members, until there are so many.
    static void UpdateTeamScale(int targetNum);
    /// Who makes another member commander becomes his deputy.
    static void ChangeTitle(int receiverId, TeamTitleEnum teamTitle);
    static void RequestJoinTeam(int teamId, const engine::Text& requestMsg);
    static void HandleRequestJoinTeam(bool agree, int requestJoinId, const engine::Text& requestJoinAlias);
    static void KickoutPlayer(int receiverId);
    static void LeftTeam();

    /// Opens a room for a battle of friends, and invites the team there.
    static void CreatFriendlyBattle(GameMode gameMode);
    /// Takes the invitation back.
    static void CancelTeamBattle(const engine::Text& roomName);

    /// Reads a description of the player's team, the only way to change that. Without the player among its
    /// members he has no team. The time is in milliseconds, 0 is now; a description that is older than what
    /// the game knows changes nothing.
    static void UpdateTeamProfile(const engine::Json& team, int64_t updateTime = 0);
    static void UpdateTeam(const engine::Text& content, int64_t updateTime);
    /// Opens the page of the player's team. Does nothing when he has none.
    static void ShowMyTeam();

    // These run when the server has done what the player asked for.
    static void UpdateTeamScaleSuccess();
    static void LeftTeamSuccess();
    static void DismissTeamSuccess();
    static void ReceiveTeamGiftSuccess(const engine::Json& gift);
    static void ReceiveTeamGiftFailed(const engine::Json& gift);
};
