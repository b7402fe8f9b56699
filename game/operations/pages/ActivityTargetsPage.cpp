/*
 * Keeps a list with a row for each reward, hands taps to the derived page as places in that list,
 * and scrolls once after the page comes in. Derived pages fill the rows in Refresh and set their
 * states afterwards; the scrolling reads those states two frames later.
 */
#include "game/operations/pages/ActivityTargetsPage.h"

#include "engine/ui/ScrollView.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/RewardTaskPeriod.h"

using namespace engine;

void ActivityTargetsPage::OnBringIn() {
    ActivityPage::OnBringIn();
    Listen(TargetList.OnItemSelect, &ActivityTargetsPage::TargetList_OnItemSelect);
    StartRoutine(ScrollToFirst());
}

int ActivityTargetsPage::FirstToShow() const {
    for (int i = 0; i < TargetList.Count(); ++i)
        if (TargetList.GetItem(i)->State == static_cast<int>(RewardTaskState::CanReceive)) return i;
    return 0;
}

/// The rows have their places once the layout has run.
Routine ActivityTargetsPage::ScrollToFirst() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    // At least 1, so that a list of one row or none doesn't divide by zero.
    const auto last = static_cast<float>(std::max(TargetList.Count() - 1, 1));
    const float place = static_cast<float>(FirstToShow()) / last;
    // Position 1 is the first row and 0 the last: with five rows, row 2 gives 1 - 2/4 = 0.5.
    Object()->Find("Content/Targets")->Need<ScrollView>()->SetVerticalPosition(1 - place);
}

void ActivityTargetsPage::ShowRewards(const std::vector<Text>& rewards) {
    TargetList.Fill(rewards, [](ActivityTargetModel& target, const Text& reward) {
        ActivityManager::GetActivityRewardModel(reward, target.RewardList);
    });
}

void ActivityTargetsPage::TargetList_OnItemSelect(UIBinding::ItemContext* target) {
    TargetList.SelectedItem = nullptr;  // so that it can be tapped again
    OnTapTarget(target->PositionIndex);
}
