/*
 * Offers actions on one team member next to the row that is selected. A refresh looks the member
 * up in the player's team, keeps his id, title and alias, and works out which buttons the player's
 * own title permits. The taps then work from these kept values, so they need a refresh to have
 * run. Each tap hides the bubble first; the title changes and the kickout go through a dialog
 * whose Ok button carries the request to TeamManager.
 */
#include "game/social/pages/TeamBubble.h"

#include "engine/ui/Selection.h"
#include "game/chat/InputFilter.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;
using enum TeamTitleEnum;

namespace {

// Plain arithmetic, so the titles must be numbered without gaps in rising order. Neither function
// checks the range.
TeamTitleEnum Above(TeamTitleEnum title) { return static_cast<TeamTitleEnum>(static_cast<int>(title) + 1); }
TeamTitleEnum Below(TeamTitleEnum title) { return static_cast<TeamTitleEnum>(static_cast<int>(title) - 1); }

}  // namespace

void TeamBubble::OnRefreshInFact() {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    const TeamMember* member = team.GetTeamMember(Param.As<Params>().MemberId);
    const SceneObject* row = Selection::Current();
    if (!member || !row) return HideOnceShown();
    id = member->id;
    _title = member->TeamTitle;
    Alias = member->UserAlias;
    const TeamTitleEnum own = team.GetTeamTitle(UserProfile::Inst()->id);
    // CanKickout gates both title changes: where it is false, && stops before the neighbouring
    // title is worked out.
    CanKickout = TeamRights::MayKickout(own, _title);
    CanPromote = CanKickout && TeamRights::MayGive(own, _title, Above(_title));
    // A TITLE_TEAMMATE is the lowest who counts here, so the comparison keeps Below from being
    // asked for a title under his.
    CanDemote = CanKickout && _title > TITLE_TEAMMATE && TeamRights::MayGive(own, _title, Below(_title));
    SetFinalPos(row->Position(), row->Need<Rectangle>()->Size(), BubbleDirection::None);
}

void TeamBubble::ShowTeamPlayerInfo() {
    Hide();
    PlayerProfilePool::Inst()->ShowPlayerInfo(id, "PopPage_Team");
}

void TeamBubble::ShowPromoteConfirm() { AskForTitle("Promote", "PromoteConfirm", Above(_title)); }
void TeamBubble::ShowDeomoteConfirm() { AskForTitle("Demote", "DemoteConfirm", Below(_title)); }

void TeamBubble::AskForTitle(const char* title, const char* question, TeamTitleEnum newTitle) {
    Hide();
    const Text name = LocalizeUtils::GetTeamTitle(static_cast<int>(newTitle));
    // The id and title are copied, since the bubble may show another member by the time Ok is
    // tapped.
    const auto change = [member = id, newTitle] { TeamManager::ChangeTitle(member, newTitle); };
    UGUIDialogPage::Show(title, LanguageManager::GetValue(question, InputFilter::AsTyped(Alias), name),
                         newTitle == TITLE_COMMANDER ? "PromoteCommanderHint" : "", {"Cancel"},
                         {"Ok", change});
}

void TeamBubble::ShowKickoutConfirm() {
    Hide();
    const auto throwOut = [member = id] { TeamManager::KickoutPlayer(member); };
    UGUIDialogPage::Show("Kickout", LanguageManager::GetValue("KickoutConfirm", InputFilter::AsTyped(Alias)),
                         TeamPvpBonusRecordMgr::Inst()->IsLostByLeaving(id) ? "LeaverMissesChest" : "",
                         {"Cancel"}, {"Ok", throwOut});
}
