/*
 * Lists the players who ask to join the team, and passes the answers on. The page rebuilds its
 * rows from the team profile when it is brought in and after each profile update. An answer goes
 * from a row to TeamManager and does not touch the list itself.
 */
#include "game/social/pages/PopPage_JoinTeamRequest.h"

#include <algorithm>

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void TeamJoinRequestModel::Show(const PendingData& request, bool canProcess) {
    id = request.id;
    UserAlias = request.name;
    Avatar = UIDataUtils::GetAvatarSprite(request.avatar);
    Medal = request.medal;
    LeagueIcon = UIDataUtils::GetRankSprite(CfgDataCollection::GetRankEtcCfgData().GetRank(request.medal));
    CanProcess = canProcess;
}

void TeamJoinRequestModel::OnTapInfo() { PlayerProfilePool::Inst()->ShowPlayerInfo(id, "PopPage_ChatInfo"); }

/// The row goes when the server has described the team anew.
void TeamJoinRequestModel::Answer(bool isAllowed) {
    // CanProcess dates from the last Refresh. Without the right to decide, a tap brings only a red
    // tip.
    CanProcess ? TeamManager::HandleRequestJoinTeam(isAllowed, id, UserAlias)
               : TipsMar::Create("NoHandleRequestPermission", UIDataUtils::RED_TXT_COLOR);
}

void PopPage_JoinTeamRequest::OnCreate() { Title = LanguageManager::GetValue("TeamRequestTitle"); }

void PopPage_JoinTeamRequest::OnBringIn() {
    Refresh();
    Listen(MessengerName::MSG_TeamProfileUpdate, &PopPage_JoinTeamRequest::Refresh);
}

void PopPage_JoinTeamRequest::Refresh() {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    MemberStr = Format("{0}/{1}", team.TeamMemberCount, team.TeamCount);
    std::vector<PendingData> requests;
    // The pending list is keyed, so its values are copied out to be sorted by time.
    for (const auto& [player, request] : team.PendingList) requests.push_back(request);
    // Descending by time. Requests of the same time keep the order they had in the pending list.
    std::ranges::stable_sort(requests, std::greater(), &PendingData::time);
    // Asked once, since the right belongs to the player and is the same for all rows.
    const bool canProcess = TeamManager::CanInvite();
    RequestList.Fill(requests, [=](auto& row, const auto& request) { row.Show(request, canProcess); });
    HasRequest = RequestList.HasItems();
}
