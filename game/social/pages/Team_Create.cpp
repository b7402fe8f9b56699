/*
 * Serves as one form for two jobs, chosen by InTeam: founding a team for gold, or editing the
 * player's own. OnBringIn either starts the form afresh through Begin or keeps it, when the player
 * returns from choosing an emblem. The texts are cleaned after editing, and the conditions step
 * through their choices. OnTapCreate leads through the purchase to RequestCreate, while
 * OnTapConfirm sends the changes directly.
 */
#include "game/social/pages/Team_Create.h"

#include "engine/data/Texts.h"
#include "engine/ui/Selection.h"
#include "game/analytics/GameAnalysis.h"
#include "game/chat/InputFilter.h"
#include "game/config/UtilArgs.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/pages/StepChoice.h"
#include "game/social/pages/Team_EditAvatar.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/PopTabsPage.h"

using namespace engine;

namespace {

constexpr const char* FirstEmblem = "11";

}  // namespace

void Team_Create::OnCreate() {
    input_Name->characterLimit = UtilArgs::Inst()->TeamNameCharacterLimit;
    input_Desc->characterLimit = UtilArgs::Inst()->TeamDescCharacterLimit;
    input_Name->next = input_Desc;
    for (InputField* input : {input_Name.Get(), input_Desc.Get()})
        input->Edited.Add({this, &Team_Create::OnEdited});
}

void Team_Create::OnEdited(Text) {
    // The name loses its outer blanks and its line breaks before it is filtered to the limit. The
    // description is only filtered.
    TeamName =
        InputFilter::Filter(InputFilter::RemoveNewline(Trim(TeamName.Value)), input_Name->characterLimit);
    TeamDesc = InputFilter::Filter(TeamDesc, input_Desc->characterLimit);
}

/// Whoever comes back from his emblem finds all as he left it. The page always begins anew in a frame that
/// opens.
void Team_Create::OnBringIn() {
    // The exchange stands first so that the flag is cleared whatever the other conditions say.
    // InTeam still holds the value of the last Begin, so joining or leaving a team in the meantime
    // also starts the form anew.
    const bool isBack = std::exchange(_isChoosingEmblem, false) && ParentPage()->IsFinishedBringIn() &&
                        InTeam == UserProfile::Inst()->InTeam();
    if (!isBack) Begin();
    // Has to follow Begin, which would overwrite the new emblem. The parameter is then cleared, so
    // that a later visit doesn't apply it again.
    const Text emblem = Param.As<Params>().TeamAvatar;
    if (!emblem.IsEmpty()) TeamAvatar = emblem;
    Param.Clear();
    Refresh();
}

void Team_Create::OnFinishBringIn() {
    // Only a founder goes straight to the name, since a team's name can't be changed.
    if (!InTeam) input_Name->AwaitKeyboard();
}

void Team_Create::Begin() {
    // Read before InTeam is overwritten, to tell a player who was teamless all along from one who
    // has just left. The first keeps his typed texts; the second gets empty fields instead of his
    // old team's.
    const bool wasInTeam = InTeam;
    InTeam = UserProfile::Inst()->InTeam();
    const TeamProfile& team = ProfileMgr::TeamProfile();
    TeamAvatar = InTeam ? team.TeamAvatar : FirstEmblem;
    _joinType = InTeam ? team.TeamType : TeamTypeEnum::TeamType_Allow;
    Condition2 = InTeam ? team.TeamRequire : 0;
    if (!InTeam && !wasInTeam) return;  // what he has begun to type stays
    TeamName = InTeam ? team.TeamName : "";
    TeamDesc = InTeam ? team.TeamDesc : "";
}

void Team_Create::Refresh() {
    Condition1 = LocalizeUtils::GetTeamType(static_cast<int>(_joinType));
    Price->Refresh({CostType::gold, UtilArgs::Inst()->CreateTeamGold});
}

void Team_Create::OnTapEdit() {
    _isChoosingEmblem = true;
    PageMgr::ShowPopTabPage("PopPage_Team", "Team_EditAvatar",
                            PageMgr::ParamOf<Team_EditAvatar>(TeamAvatar.Value));
}

void Team_Create::OnTapCondition1(int step) {
    const int last = static_cast<int>(TeamTypeEnum::TeamType_Closed);
    // From the last type a step of 1 leads to type 0, and from type 0 a step of -1 leads to the
    // last.
    _joinType = static_cast<TeamTypeEnum>(StepChoice(static_cast<int>(_joinType), step, 0, last));
    Refresh();
}

// If the limit were 1000, a step of 10 from 300 would stop at 1000, and the next one would go to
// 0.
void Team_Create::OnTapCondition2(int step) { Condition2 = StepMedals(Condition2, step); }

void Team_Create::OnTapCreate() {
    // Checked before the purchase starts, so a blank name costs nothing; the selection moves to
    // the field to be filled.
    if (InputFilter::IsBlank(TeamName)) {
        TipsMar::Create("TeamNameIsNull", UIDataUtils::RED_TXT_COLOR);
        return Selection::Set(input_Name->Object());
    }
    // RequestCreate is handed over as a callback, so the tap itself doesn't ask for the team.
    PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(), {this, &Team_Create::RequestCreate});
}

void Team_Create::RequestCreate() {
    TeamManager::CreateTeam(TeamName, TeamAvatar, _joinType, Condition2, TeamDesc,
                            {PurchaseWorkflow::Inst(), &PurchaseWorkflow::GiveBack});
    GA::GameAnalysis::GA_CreateTeam(Price->Cost());
}

void Team_Create::OnTapConfirm() {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    // The name is left out, since EditTeam doesn't take one. If all else is equal, nothing is sent
    // and the page just goes back, provided its parent is a PopTabsPage.
    const bool isSame = TeamDesc == team.TeamDesc && Condition2 == team.TeamRequire &&
                        _joinType == team.TeamType && TeamAvatar == team.TeamAvatar;
    if (!isSame) return TeamManager::EditTeam(TeamAvatar, _joinType, Condition2, TeamDesc);
    if (auto* frame = dynamic_cast<PopTabsPage*>(ParentPage())) frame->OnTapBack();
}
