#include "game/operations/pages/LoginRewardsPage.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/MessengerName.h"
#include "game/operations/ActivityManager.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/tasks/SignInData.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void LoginRewardsPage::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &LoginRewardsPage::Refresh);
}

void LoginRewardsPage::Refresh() {
    const ActivityManager& activities = *ActivityManager::Inst();
    Title = LocalizeUtils::GetActivityTitle(activities.GetActivityTag(Type()));
    Time = activities.GetActivityTime(Type());
    Signed = Record().HasReceivedToday();
    double timeToWait = 0;
    const int next = Record().Next(timeToWait);
    const std::vector<Text> rewards = Rewards();
    const int days = static_cast<int>(rewards.size());
    for (int day = 1; day <= days; ++day) {
        SignInItem& card = *UIBinding::UIBindingHelper::GetItem(day - 1, ItemList);
        card.SetItemData(*UIDataUtils::GetSignInData(0, day, rewards[static_cast<size_t>(day - 1)]));
        card.SetState(next, timeToWait > 0);
        card.IsLast = day == days;
    }
    ItemList.KeepFirst(days);
}

void LoginRewardsPage::OnTapSign() {
    double timeToWait = 0;
    const int next = Record().Next(timeToWait);
    if (Record().HasReceivedToday()) return TipsMar::Create("ReceivedRewardToday");
    Receive(next);
    Refresh();
}
