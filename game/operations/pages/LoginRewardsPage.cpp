#include "game/operations/pages/LoginRewardsPage.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/operations/ActivityManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void LoginRewardsPage::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &LoginRewardsPage::Refresh);
    Listen(MessengerName::MSG_OAMarkUpdate, &LoginRewardsPage::Refresh);  // a new week has other dates
}

void LoginRewardsPage::Refresh() {
    const ActivityManager& activities = *ActivityManager::Inst();
    Title = LocalizeUtils::GetActivityTitle(activities.GetActivityTag(Type()));
    Time = activities.GetActivityTime(Type());
    Signed = Record().HasReceivedToday();
    SignInItem::ShowAll(Record(), ItemList);
}

void LoginRewardsPage::OnTapCard(UIBinding::ItemContext* card) {
    if (dynamic_cast<SignInItem*>(card)->CanClick) OnTapSign();
}

void LoginRewardsPage::OnTapSign() {
    double timeToWait = 0;
    const int next = Record().Next(timeToWait);
    if (Record().HasReceivedToday()) return TipsMar::Create("ReceivedRewardToday");
    Receive(next);
    Refresh();
}
