/*
 * Decides what the player can do with his team's weekly chest. It combines two records: the team's
 * chest, which lives in the team's profile, and his own in _own, with his kills of the day, the
 * last chest he received and those he took along. Claiming a chest changes his own record first
 * and then asks the server, so the checks already see it as taken while the answer is on its way.
 * Renew asks for fresh data when the stored chest is old or belongs to another week.
 */
#include "game/social/TeamPvpBonusRecordMgr.h"

#include "engine/core/FindOr.h"
#include "engine/scene/Time.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamPvpBonusDataMgr.h"

using namespace engine;

namespace {

/// The chest belongs to the team: what others do for it is no deed of the player.
TeamPvpBonus& Chest() { return ProfileMgr::TeamProfile().PvpBonus; }

}  // namespace

void TeamPvpBonusRecordMgr::LoadPvpBonusFieldInTeamTable(const Text& json) {
    Chest() = ReadRecord<TeamPvpBonus>(json);
}

void TeamPvpBonusRecordMgr::LoadTeamEtcFieldInUserprofileTable(const Text& json) {
    _own = ReadRecord<TeamEtc>(json);
}

int TeamPvpBonusRecordMgr::GetTeamMemberKills(int memberId) const {
    return FindOr(Chest().teamMemberKills, memberId, 0);
}

// The profile's chest counts only while he is in a team, whatever the profile still holds.
int TeamPvpBonusRecordMgr::GetValidTotalKills() const {
    return UserProfile::Inst()->InTeam() ? Chest().TotalKills() : 0;
}

// Null stands for somebody who isn't in the team and gives false, so the result of GetTeamMember
// can be passed in unchecked.
bool TeamPvpBonusRecordMgr::IsMemberCanParticipate(const TeamMember* member) const {
    return member && TeamPvpBonusDataMgr::TakesPart(static_cast<double>(member->joinTeamTime),
                                                    TimeManager::InstAC()->ServerTimestamp());
}

bool TeamPvpBonusRecordMgr::IsMemberCanParticipateById(int memberId) const {
    return IsMemberCanParticipate(ProfileMgr::TeamProfile().GetTeamMember(memberId));
}

bool TeamPvpBonusRecordMgr::IsPlayerCanParticipate() const {
    return UserProfile::Inst()->InTeam() && IsMemberCanParticipateById(UserProfile::Inst()->id);
}

int TeamPvpBonusRecordMgr::GetKillsThisDay() {
    // The day is named by month and day, such as "1221" for 21 December.
    return _own.KillsOn(TimeManager::InstAC()->ClientTrustyNowTime().ToText("MMdd"));
}

// Four things are needed: the chest has been given out, he hasn't had it, he joined before the
// week began, and he has at least one kill of his own.
bool TeamPvpBonusRecordMgr::IsPlayerCanReceive() const {
    return HasTeamPvpBonus() && !IsReceived() && IsPlayerCanParticipate() &&
           GetTeamMemberKills(UserProfile::Inst()->id) > 0;
}

/// Once the week's fight is over, he takes his chest along.
bool TeamPvpBonusRecordMgr::IsLostByLeaving(int memberId) const {
    const TeamChestWeek week = TeamPvpBonusDataMgr::Inst()->WeekAt(TimeManager::InstAC()->ServerTimestamp());
    // IsOf guards against a stored chest from an earlier week, whose kills say nothing about the
    // present fight.
    return !week.isOver && Chest().IsOf(week) && IsMemberCanParticipateById(memberId) &&
           GetTeamMemberKills(memberId) > 0;
}

void TeamPvpBonusRecordMgr::RecieveBonus() {
    if (!IsPlayerCanReceive()) return;
    // From here on IsReceived is true, so a second call stops at the check above. The same week's
    // chest is also struck from those he took along, or it could be offered to him again by
    // OpenTakenChest.
    _own.currentBonusId = Chest().teamBonusId;
    _own.chests.erase(Chest().teamBonusId);
    Client::Request("ReceiveTeamPvpBonus");
}

/// One may wait for the end of its week: he got it while the server's clock was ahead.
bool TeamPvpBonusRecordMgr::HasTakenChestAlong() const {
    return _own.HasChestAt(TimeManager::InstAC()->ServerTimestamp());
}

void TeamPvpBonusRecordMgr::OpenTakenChest() {
    // Sends the same request as RecieveBonus, but here his own record says that a chest is due, so
    // it works without a team.
    if (!HasTakenChestAlong()) return;
    _own.TakeChest();
    Client::Request("ReceiveTeamPvpBonus");
}

bool TeamPvpBonusRecordMgr::HasTeamPvpBonus() const { return Chest().HasChest(); }
// Chest numbers grow from week to week, so having received 2972 also covers all earlier ones,
// while 2973 is still to be had.
bool TeamPvpBonusRecordMgr::IsReceived() const { return _own.currentBonusId >= Chest().teamBonusId; }
int TeamPvpBonusRecordMgr::BoxId() const { return Chest().boxId; }
int TeamPvpBonusRecordMgr::BoxLevel() const { return Chest().boxLevel; }
const Text& TeamPvpBonusRecordMgr::TeamDateFlag() const { return Chest().teamDateFlag; }

double TeamPvpBonusRecordMgr::GetJoinTeamTime() const {
    return static_cast<double>(ProfileMgr::TeamProfile().GetJoinTime(UserProfile::Inst()->id));
}

void TeamPvpBonusRecordMgr::Renew() {
    constexpr double Interval = 60;
    const double now = TimeManager::InstAC()->ServerTimestamp();
    // UpdateTime is in milliseconds, while the clock and the interval are in seconds.
    const auto toldAt = static_cast<double>(ProfileMgr::TeamProfile().UpdateTime) / 1000;
    const bool isKnown =
        now < toldAt + TeamInfoPool::UpdateInterval && Chest().IsOf(TeamPvpBonusDataMgr::Inst()->WeekAt(now));
    // Asks only for a player in a team and at most once a minute. As _askedAt begins at -120, the
    // first call isn't held back: even 0 is later than -120 + 60.
    if (isKnown || !UserProfile::Inst()->InTeam() || Time::SinceStart() <= _askedAt + Interval) return;
    // Noted before the request goes out, so one that fails also has to wait a minute before the
    // next.
    _askedAt = Time::SinceStart();
    Client::RequestWithoutMask("UpdateUserProfile");
}
