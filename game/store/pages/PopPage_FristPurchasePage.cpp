/*
 * Presents the plane that serves as the gift, and gives its one button two meanings. The texts are
 * set once, when the model is created, while CanReceive is read again whenever the page comes in
 * or the user profile changes. A tap follows that flag: it either asks the server for the reward
 * or leads to the diamonds of the store, and closes the page in both cases.
 */
#include "game/store/pages/PopPage_FristPurchasePage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/net/Client.h"
#include "game/store/FirstPurchaseGift.h"

void PopPage_FristPurchasePageModel::OnCreated() {
    Title = LanguageManager::GetValue("FirstPurchase");
    Plane = UIDataUtils::GetPlaneTexturePath(FirstPurchaseGift::Plane);
    PlaneName = LocalizeUtils::GetPlaneFullName(FirstPurchaseGift::Plane);
    PlaneIntro = LocalizeUtils::GetPlaneIntro(FirstPurchaseGift::Plane);
}

void PopPage_FristPurchasePageModel::Refresh() { CanReceive = FirstPurchaseGift::CanReceive(); }

void PopPage_FristPurchasePageModel::OnTapReceive() {
    if (!Page->IsFinishedBringIn()) return;  // it closes after the first tap
    if (CanReceive) {
        // Nothing here waits for the answer; the page closes right after the request.
        Client::Request("ReceiveFristPurchaseIAPReward");
        GA::GameAnalysis::GA_ReceiveFirstPurchaseIAPReward();
    } else {
        PageHepler::ToStore(PageHepler::StoreType::Diamond, "MainPage");
    }
    OnTapClose();
}

void PopPage_FristPurchasePage::OnBringIn() {
    StandardModel()->Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_FristPurchasePageModel::Refresh);
}
