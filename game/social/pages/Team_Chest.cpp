/*
 * Runs the page of the weekly chest. For a player in a team, one routine refreshes the chest and
 * the kill counts every second, while another fills the member list whenever the team's profile
 * changes. Both read the same record, but the list is not sorted again by the one-second refresh.
 * Without a team the page stops after setting InTeam.
 */
#include "game/social/pages/Team_Chest.h"

#include <algorithm>

#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamPvpBonusRecordMgr.h"

using namespace engine;

namespace {

// Names the filling routine, so that stopping it leaves the one-second refresh running.
constexpr auto FillingList = "members";

TeamPvpBonusRecordMgr& Record() { return *TeamPvpBonusRecordMgr::Inst(); }

}  // namespace

void Team_Chest::OnBringIn() {
    InTeam = UserProfile::Inst()->InTeam();
    scroll->SetVerticalPosition(1);
    if (!InTeam) return;
    StartRoutine(UpdateTeamChest());
    OnTeamChanged();
    Listen(MessengerName::MSG_TeamProfileUpdate, &Team_Chest::OnTeamChanged);
}

Routine Team_Chest::UpdateTeamChest() {
    while (true) {
        TeamChest->UpdateTeamChest();
        ShowKills();
        co_await RealSeconds(1);
    }
}

void Team_Chest::ShowKills() {
    const TeamPvpBonusDataMgr& rules = *TeamPvpBonusDataMgr::Inst();
    const int limit = rules.KillsLimitPerDay();
    const int mine = Record().GetTeamMemberKills(UserProfile::Inst()->id);
    TeamChestTotalStarStr = LanguageManager::GetValue("StarMedalSum", Record().GetValidTotalKills());
    // The smaller number counts: with 12 kills for this day but 8 in the team's record, the hint
    // says 8.
    PvpTeamChestLimitHint = rules.IsClosing()
                                ? LanguageManager::GetValue("PvpTeamChestLimitHint2", limit)
                                : LanguageManager::GetValue("PvpTeamChestLimitHint", limit,
                                                            std::min(Record().GetKillsThisDay(), mine));
}

void Team_Chest::OnTeamChanged() {
    // Two fillings at once would write different members into the same rows.
    StopRoutines(FillingList);
    StartRoutine(UpdateMemberList(), FillingList);
}

/// Shows one more member in each frame, since new rows take their time.
Routine Team_Chest::UpdateMemberList() {
    std::vector<Ref<TeamMember>> joined, idle;
    // The team's members are gone through completely before the first co_await, so a change of the
    // team between frames can't disturb this loop. The Refs keep the members for the later frames.
    for (const auto& [id, member] : ProfileMgr::TeamProfile().TeamMembers)
        (Record().IsMemberCanParticipate(member) ? joined : idle).push_back(member);
    // Most kills first; members with equal kills keep the order they had in the team.
    std::ranges::stable_sort(joined, std::greater(),
                             [](const auto& member) { return Record().GetTeamMemberKills(member->id); });
    int row = 0;
    for (const auto& member : joined) {
        UIBinding::UIBindingHelper::GetItem(row, JoinList)->ShowFighter(*member, row + 1);
        ++row;
        co_await NextFrame();
    }
    // Removes what a longer list has left: after 5 rows and now 3, the last 2 go. Until the loop
    // is done, old rows stay visible.
    JoinList.KeepFirst(row);
    IdleList.Fill(idle, [](TeamChestMemberItem& row, const auto& member) { row.ShowIdle(*member); });
    IdleMemberCnt = IdleList.Count();
}

void Team_Chest::OnTapTeamChest() {
    // The page can be tapped in any state of the chest, so the right to it is asked for at the
    // tap.
    if (!Record().IsPlayerCanReceive()) return;
    ChestWorkflows::Workflow_OpenChestReward([] { return Record().BoxId(); },
                                             [] { Record().RecieveBonus(); });
}
