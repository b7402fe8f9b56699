/*
 * Fills the bubble for a mission from its parameters and places it beside the tapped base. The
 * button's callback is kept from the refresh until the tap, which runs it, hides the bubble and
 * then broadcasts that an attack was tapped.
 */
#include "game/basemap/pages/UGUIMapDialog_Common.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void UGUIMapDialog_Common::OnBringIn() {
    AbstractBubble::OnBringIn();
    UGUIMapController::IgnoreFinger(this);
}

void UGUIMapDialog_Common::OnRefreshInFact() {
    const auto told = Param.As<Params>();
    Title = told.title;
    Icon = told.icon;
    Level = told.level;
    Goal = told.goal;
    Terrain = told.terrain;
    ShowRewards(told.reward);
    // Only a missing text falls back to "Attack"; an empty one is shown as it is.
    BtnTxt = told.btnTxt.IsNone() ? LanguageManager::GetValue("Attack") : told.btnTxt;
    onTapBtnCallback = told.btnHandle;
    allowTweenOnDismiss = told.tweenOnDismiss;
    changePivot = true;
    // The keys are looked up in Param itself, since the struct has a place and size even when none
    // were passed.
    if (!Param.ContainsKey("pos") || !Param.ContainsKey("size")) return HideOnceShown();
    // The bubble is too high to stand above or below the base.
    const bool isLeft = told.pos.x > PageMgr::UIParent()->Position().x;
    SetFinalPos(told.pos, told.size, isLeft ? BubbleDirection::Left : BubbleDirection::Right);
}

void UGUIMapDialog_Common::ShowRewards(const std::vector<Cost>& rewards) {
    Rewards.Fill(rewards, [](MapRewardItem& item, const Cost& reward) {
        item.Icon = UIDataUtils::GetCostSmallSprite(reward.costType);
        item.Amount = reward.costValue;
    });
}

// Emptying the member before the call lets the callback run only once per refresh. A second tap
// skips it, but still hides and broadcasts.
void UGUIMapDialog_Common::OnTapAttackBtn() {
    // The button may be tapped again while the bubble closes.
    if (const auto attack = std::exchange(onTapBtnCallback, {})) attack();
    Hide();
    Messenger::Broadcast(MessengerName::MSG_TapAttackMapCommon);
}
