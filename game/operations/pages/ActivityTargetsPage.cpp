#include "game/operations/pages/ActivityTargetsPage.h"

#include "engine/ui/ScrollView.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/RewardTaskPeriod.h"

using namespace engine;

void ActivityTargetsPage::OnBringIn() {
    ActivityPage::OnBringIn();
    TargetList.OnItemSelect.Add({this, &ActivityTargetsPage::TargetList_OnItemSelect});
    StartRoutine(ShowFirstReward());
}

/// Scrolls to the first reward that can be taken, or to the beginning. The rows have their places once the
/// layout has run.
Routine ActivityTargetsPage::ShowFirstReward() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    int first = 0;
    for (int i = TargetList.Count() - 1; i >= 0; --i)
        if (TargetList.GetItem(i)->State == static_cast<int>(RewardTaskState::CanReceive)) first = i;
    const auto place = static_cast<float>(first) / static_cast<float>(std::max(TargetList.Count() - 1, 1));
    Object()->Find("Content/Targets")->Need<ScrollView>()->SetVerticalPosition(1 - place);
}

void ActivityTargetsPage::OnDismiss() {
    TargetList.OnItemSelect.Remove({this, &ActivityTargetsPage::TargetList_OnItemSelect});
}

void ActivityTargetsPage::ShowRewards(const std::vector<Text>& rewards) {
    int count = 0;
    for (const Text& reward : rewards)
        ActivityManager::GetActivityRewardModel(
            reward, UIBinding::UIBindingHelper::GetItem(count++, TargetList)->RewardList);
    TargetList.KeepFirst(count);
}

void ActivityTargetsPage::TargetList_OnItemSelect(UIBinding::ItemContext* target) {
    TargetList.SelectedItem = nullptr;  // so that it can be tapped again
    OnTapTarget(target->PositionIndex);
}
