#include "game/social/pages/Team_Search.h"

#include <ranges>

#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/UtilArgs.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamSearchResultManager.h"
#include "game/social/pages/StepChoice.h"

using namespace engine;

void Team_Search::OnCreate() { MaxMember = UtilArgs::Inst()->MaxTeamMembers; }

void Team_Search::OnBringIn() {
    SearchText = "";
    InSenior = false;
    Listen(MessengerName::MSG_UpdateSearchTeamResult, &Team_Search::UpdateSearchTeamResult);
    Listen(MessengerName::MSG_UpdateCanJoinedTeamsResult, &Team_Search::UpdateCanJoinedTeamsResult);
    // Whoever comes back from a team finds the others that he has found.
    if (!_isAdvice && ResultList.HasItems() && ParentPage()->IsFinishedBringIn()) return;
    // The last advice may have come while another tab was open, or been replaced by what he has found.
    if (!_isAdvice || !ResultList.HasItems()) TeamSearchResultManager::Inst()->ResetLastTime();
    if (!UserProfile::Inst()->InTeam())
        TeamSearchResultManager::Inst()->GetCanJoinedTeams();
    else if (_isAdvice || !ResultList.HasItems())
        AwaitQuestion();
}

/// Whoever has a team needs no advice until he leaves it, but may want to look at others.
void Team_Search::AwaitQuestion() {
    SearchResultLabel = nullptr;
    ResultText = LanguageManager::GetValue("SearchTeamTip");
    ResultList.KeepFirst(0);
    TeamSearchResultManager::Inst()->ResetLastTime();
}

void Team_Search::OnTapSearch() {
    Text wanted = Trim(SearchText.Value);
    if (wanted.IsEmpty() || MinMember > MaxMember) return;
    InSenior = false;
    const bool isTag = wanted.Size() > 1 && wanted.Str().starts_with('#');
    if (isTag) wanted = wanted.Str().substr(1);
    Client::Request("SearchTeam", {isTag ? "Tag" : "Name", wanted, MinMedal.Value, MinMember.Value,
                                   MaxMember.Value, JoinLimit ? 1 : 0});
}

void Team_Search::UpdateSearchTeamResult(std::vector<int> teams, int count) {
    _isAdvice = false;
    SearchText = "";
    InSenior = false;
    UpdateResult("FindResultLabel", teams, count);
}

/// Nobody has asked for this answer, so the player may be typing a name already.
void Team_Search::UpdateCanJoinedTeamsResult(std::vector<int> teams, int count) {
    _isAdvice = true;
    UpdateResult("RecommendResultLabel", teams, count);
}

void Team_Search::UpdateResult(const char* label, const std::vector<int>& teams, int count) {
    SearchResultLabel = LanguageManager::GetValue(label);
    ResultText = count == 0 ? LanguageManager::GetValue("NoResultFound") : nullptr;
    ResultList.Fill(teams | std::views::take(count), [this](TeamItemContext& row, int team) {
        row.Show(*TeamInfoPool::Inst()->GetProfile(team), this);
    });
    scroll->SetNormalizedPosition({0, 1});
}

void Team_Search::OnTapMedalBtn(int step) { MinMedal = StepMedals(MinMedal, step); }

void Team_Search::OnTapMinMemberBtn(int step) { MinMember = StepChoice(MinMember, step, 0, MaxMember); }

void Team_Search::OnTapMaxMemberBtn(int step) {
    MaxMember = StepChoice(MaxMember, step, MinMember, UtilArgs::Inst()->MaxTeamMembers);
}
