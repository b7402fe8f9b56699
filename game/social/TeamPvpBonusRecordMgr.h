#pragma once

#include "game/player/PlayerRecord.h"
#include "game/social/TeamEtc.h"

class TeamMember;

/// The weekly chest of the player's team. Its members shoot down planes of other players for it from Monday
/// on; at the end of the week each of them can open it once.
class TeamPvpBonusRecordMgr : public PlayerRecord<TeamPvpBonusRecordMgr> {
public:
    /// Reads what the description of the team says of its chest. Without a text there is none.
    void LoadPvpBonusFieldInTeamTable(const engine::Text& json);
    void LoadTeamEtcFieldInUserprofileTable(const engine::Text& json);

    /// A member's kills for the chest of this week.
    int GetTeamMemberKills(int memberId) const;
    /// The kills of the whole team; 0 when the player has none.
    int GetValidTotalKills() const;

    // Who has joined this week takes part from the next one on.
    bool IsMemberCanParticipate(const TeamMember* member) const;
    bool IsMemberCanParticipateById(int memberId) const;
    bool IsPlayerCanParticipate() const;

    /// The player's kills of today, up to the day's limit.
    int GetKillsThisDay();
    void AddKillsThisDay(int kills) { _own.AddKills(kills); }

    bool HasTeamPvpBonus() const;
    bool IsReceived() const;
    bool IsPlayerCanReceive() const;
    /// Whether a member has fought for this week's chest, and would lose it if he left the team now.
    bool IsLostByLeaving(int memberId) const;
    /// Asks for the chest, once. Its content comes with the answer.
    void RecieveBonus();
    /// Whether he has earned a chest with a team that he has left, or in a week that is over. It is still
    /// his.
    bool HasTakenChestAlong() const;
    void OpenTakenChest();

    int BoxId() const;
    int BoxLevel() const;                      // for scripts
    const engine::Text& TeamDateFlag() const;  // for scripts
    double GetJoinTeamTime() const;            // for scripts

    /// Asks the game server how the chest stands when its last answer is old, or when a week has begun or
    /// ended since then.
    void Renew();

private:
    TeamEtc _own;
    double _askedAt = -120;  // seconds of real time
};
