/*
 * Fills the page of one team from its pooled profile and answers the taps on it. The page's own
 * refresh and the messages about the team's or the user's profile all lead to Refresh, which reads
 * the profile anew and hands it to RefreshJoin and RefreshMember. The flags and the refusal stored
 * there are what the tap handlers go by, so a tap follows the state that was last shown. Each
 * member's row keeps the ids it needs to choose between the bubble and the profile.
 */
#include "game/social/pages/Team_TeamInfo.h"

#include <algorithm>

#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/social/pages/TeamBubble.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

// The place counts from 0. Rank and its icon count from 1, so place 0 shows Rank 1, while the
// background icon takes the place as it is.
void TeamMemberItemContext::Show(const TeamProfile& team, const TeamMember& member, int place) {
    id = member.id;
    teamId = team.id;
    Rank = place + 1;
    RankSprite = UIDataUtils::GetRankIcon(place + 1);
    UserAlias = member.UserAlias;
    Avatar = UIDataUtils::GetAvatarSprite(member.UserAvatar);
    Level = member.Level;
    VSPoint = member.VSPoint;
    SeasonIcon = UIDataUtils::GetRankSprite(CfgDataCollection::GetRankEtcCfgData().GetRank(member.VSPoint));
    BKGSprite = UIDataUtils::GetRankItemBKGIcon(place, UserProfile::Inst()->IsMe(id));
    const bool isLeader = TeamRights::MayLead(member.TeamTitle);
    TeamTitle = isLeader ? LocalizeUtils::GetTeamTitle(static_cast<int>(member.TeamTitle)) : nullptr;
    Active = true;
}

void TeamMemberItemContext::Click() {
    const TeamProfile& own = ProfileMgr::TeamProfile();
    const TeamTitleEnum title = own.GetTeamTitle(UserProfile::Inst()->id);
    // The titles are looked up in the player's own team, so they mean something only if the row
    // belongs to that team. The ids are therefore compared first, and && skips the question about
    // rights for a row of any other team.
    if (UserProfile::Inst()->TeamId == teamId && TeamRights::MayKickout(title, own.GetTeamTitle(id)))
        PageMgr::ShowPopPage<TeamBubble>(id);
    else
        PlayerProfilePool::Inst()->ShowPlayerInfo(id, frame);
}

void Team_TeamInfo::OnBringIn() {
    Listen(MessengerName::MSG_TeamProfileUpdate, &Team_TeamInfo::Refresh);
    Listen(MessengerName::MSG_UserProfileUpdate, &Team_TeamInfo::Refresh);
    scroll->SetNormalizedPosition({0, 1});
}

void Team_TeamInfo::Refresh() {
    _teamId = Param.As<Params>().TeamId;
    const TeamProfile* team = TeamInfoPool::Inst()->GetProfile(_teamId);
    // Without a profile in the pool the page keeps what it shows. The next MSG_TeamProfileUpdate
    // runs Refresh again.
    if (!team) return;
    TeamName = team->TeamName;
    TeamDesc = team->TeamDesc;
    TeamAvatar = team->TeamAvatar;
    TeamMedal = team->TeamPoint;
    TeamTag = "#" + team->TeamTag;
    TeamMemberRequire = team->TeamRequire;
    JoinType = LocalizeUtils::GetTeamType(static_cast<int>(team->TeamType));
    const int player = UserProfile::Inst()->id;
    CanEdit = team->CanEditTeam(player);
    CanUpgrade = CanEdit && team->TeamUpgradeable();
    CanLeft = team->IsInTeam(player);
    // CanLeft is part of this, so another team with a single member doesn't count as being alone.
    IsAlone = CanLeft && team->TeamMemberCount == 1;
    RefreshJoin(*team);
    RefreshMember(*team);
}

// There are three outcomes. A waiting request shows the tip and hides the button, a player who has
// a team and waits for nothing sees neither, and anybody else sees the button, with CanJoin
// telling whether a tap will send a request.
void Team_TeamInfo::RefreshJoin(const TeamProfile& team) {
    const UserProfile& player = *UserProfile::Inst();
    // Who has asked a team that has since opened to all need not wait for its answer.
    const bool isAsking = team.TeamType != TeamTypeEnum::TeamType_Allow && team.InPendingList(player.id);
    TeamJoinTip = isAsking ? LanguageManager::GetValue("RequestJoinTeamSuccessMsg") : nullptr;
    JoinVisible = !player.InTeam() && !isAsking;
    // The order matters: team.CanJoin also fills _refusal and _forbiddenDays, and && skips it
    // while the button is hidden or social functions are locked. Both then keep older values,
    // which is why OnTapJoin asks IsSocialOpened again before it uses them.
    CanJoin = JoinVisible && GameFuncMgr::IsSocialOpened() &&
              team.CanJoin(player.id, player.Medal(), _refusal, _forbiddenDays);
}

void Team_TeamInfo::RefreshMember(const TeamProfile& team) {
    MemberStr = Format("{0}/{1}", team.TeamMemberCount, team.TeamCount);
    std::vector<const TeamMember*> members;
    for (const auto& [id, member] : team.TeamMembers) members.push_back(member);
    // Sorts pointers to the profile's members, highest VSPoint first. Equal members keep the order
    // of TeamMembers but still get ranks of their own: 1200, 1500, 1200 becomes 1500, 1200, 1200
    // with ranks 1, 2 and 3.
    std::ranges::stable_sort(members, std::greater(), &TeamMember::VSPoint);
    MemberList.Fill(members, [&](TeamMemberItemContext& row, const TeamMember* member) {
        row.Show(team, *member, row.PositionIndex);
        row.frame = ParentPage()->PageName();
    });
}

void Team_TeamInfo::OnTapJoin() {
    if (CanJoin) return TeamManager::RequestJoinTeam(_teamId, "");
    // The refusal picks the text: 2 leads to the key "JoinTeamFailed_2". The days are raised by
    // one, so a stored 0 is told as 1.
    const Text reason =
        GameFuncMgr::IsSocialOpened()
            ? LanguageManager::GetValue(Format("JoinTeamFailed_{0}", _refusal), _forbiddenDays + 1)
            : LanguageManager::GetValue("TeamLockMsg", GameFuncMgr::SocialLimit());
    TipsMar::Create(reason, UIDataUtils::RED_TXT_COLOR);
}

void Team_TeamInfo::OnTapExit() {
    // Neither, one or both of the warnings may apply. Two are put on separate lines, and the team
    // is left only through the Ok button.
    std::vector<Text> hints;
    if (IsAlone) hints.push_back(LanguageManager::GetValue("LastOfTeamHint"));
    if (TeamPvpBonusRecordMgr::Inst()->IsLostByLeaving(UserProfile::Inst()->id))
        hints.push_back(LanguageManager::GetValue("LeaverMissesChest"));
    UGUIDialogPage::Show("LeftTeam", "ConfirmLeftTeam", Join(hints, "\n"), {"Cancel"},
                         {"Ok", &TeamManager::LeftTeam});
}

void Team_TeamInfo::OnTapUpgrade() {
    // Both branches of ?: must have the same type, so the result of ShowPopPage is cast to void to
    // match TipsMar::Create.
    CanUpgrade ? static_cast<void>(PageMgr::ShowPopPage("PopPage_UpgradeTeam"))
               : TipsMar::Create("TeamMemberInMax", UIDataUtils::RED_TXT_COLOR);
}

void Team_TeamInfo::OnTapEdit() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create"); }
