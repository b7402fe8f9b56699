/*
 * Runs the pages on which login rewards are taken day by day. Derived pages supply the type, the
 * record and the way to receive; this base fills the cards and handles taps. Profile and activity
 * messages bring it up to date while it is open.
 */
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
    Listen(MessengerName::MSG_OAMarkUpdate, &LoginRewardsPage::OnActivitiesChanged);
}

/// A new week has other dates. A new player's first days end while he looks, and then there is nothing left.
void LoginRewardsPage::OnActivitiesChanged() {
    // Time still holds what the last Refresh showed, so it has to be compared before Refresh
    // overwrites it. A page that never had a time stays open.
    const bool isOver = Time != "" && ActivityManager::Inst()->GetActivityTime(Type()).IsEmpty();
    isOver ? Hide() : Refresh();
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
    // This check comes before Receive, so a second tap on the same day gives a hint and no reward.
    if (Record().HasReceivedToday()) return TipsMar::Create("ReceivedRewardToday");
    Receive(next);
    Refresh();
}
