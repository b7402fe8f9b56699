/*
 * Binds one chest slot to its view. Show() chooses the slot and fills everything, and
 * RefreshPerSec() then keeps the time, the prices and the state current by asking the profile
 * again. The state decides what a tap does. Buying a slot goes from the price check through a
 * dialog to the payment, and the slot is unlocked only in the callback of the purchase.
 */
#include "game/chests/slots/BattleChestModel.h"

#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestWorkflows.h"
#include "game/chests/slots/PopPage_UnlockChest.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

BattleChestProfile& Chests() { return ProfileMgr::BattleChestProfile(); }

// CanOpen() takes precedence over the stored state, so a chest can be Ready while its chestState
// still says something else. The cast needs the stored numbers to match the enum, from Vacant = 0
// on.
BattleChestModel::State StateOf(const BattleChest* chest) {
    if (!chest) return BattleChestModel::NotOwned;
    return chest->CanOpen() ? BattleChestModel::Ready
                            : static_cast<BattleChestModel::State>(chest->chestState);
}

int PriceOf(const Text& slotId) {
    const MiscCfgData& prices = CfgDataCollection::GetMiscCfgData();
    // Every id but the first extra slot gets the second price, so this is only meant for slots
    // that have to be bought.
    return slotId == BattleChestProfile::EXTRA_SLOTS[0] ? prices.Slot5Price : prices.Slot6Price;
}

}  // namespace

void BattleChestModel::Show(int index) {
    // Ids count from 1: index 0 becomes "s1".
    slotId = Format("s{0}", index + 1);
    const BattleChest* chest = Chests().GetBattleChest(slotId);
    Own = chest != nullptr;
    SlotPrice = Own ? 0 : PriceOf(slotId);
    if (chest && chest->chestId > 0) {
        ChestIcon = UIDataUtils::GetChestIcon(chest->chestId);
        LeagueStr = UIDataUtils::GetChestLeagueTitle(chest);
    }
    ShowState(StateOf(chest));
    RefreshPerSec();
}

void BattleChestModel::ShowState(State state) {
    ChestState = state;
    BgIcon = UIDataUtils::GetBattleChestBgIcon(state);
}

void BattleChestModel::RefreshPerSec() {
    const BattleChest* chest = Chests().GetBattleChest(slotId);
    AnyCountdown = Chests().IsAnyOneCountingDown();
    // Switches the view when a chest becomes ready between two calls of Show(). The background is
    // looked up only when the state has changed.
    if (const State state = StateOf(chest); state != ChestState) ShowState(state);
    if (chest && (ChestState == Got || ChestState == Timing)) {
        LeftTime = TimeFormatter::FormatTime(chest->Time2Finish());
        AdvancePrice = Chests().GetAdvancePrice(slotId);
    }
    // An owned slot is compared with the price for opening now, another one with its own price.
    // AdvancePrice is renewed only for Got and Timing, and otherwise keeps its last value.
    MoneyEnough = CostHelper::GetOwnVal(CostType::diamond) >= (Own ? AdvancePrice : SlotPrice);
}

void BattleChestModel::Click() {
    AnimEnable = false;
    switch (ChestState) {
        case NotOwned:
            return OnTapPurchaseSlot();
        case Vacant:
            return TipsMar::Create("HowToWinChest");
        case Ready:
            return ChestWorkflows::Workflow_OpenBattleChest(slotId, false);
        // Got and Timing: the page for unlocking handles both.
        default:
            PageMgr::ShowPopPage<PopPage_UnlockChest>(slotId);
    }
}

/// Says immediately that the player has not enough diamonds.
void BattleChestModel::OnTapPurchaseSlot() {
    const Cost price{CostType::diamond, SlotPrice};
    // The empty callback means that this path does not lead to OnPaid(), so the slot stays locked
    // and needs another tap.
    if (!CostHelper::IsMoneyEnough(price)) return PurchaseWorkflow::Inst()->StartPurchase(price, {});
    UGUIDialogPage::ShowPayPage("UnlockSlot",
                                LanguageManager::GetValue("UnlockChestSeatMsg", price.costValue), "",
                                {"Cancel"}, price, {"Buy", {this, &BattleChestModel::Pay}});
}

void BattleChestModel::Pay() {
    PurchaseWorkflow::Inst()->StartPurchase({CostType::diamond, SlotPrice},
                                            {this, &BattleChestModel::OnPaid});
}

void BattleChestModel::OnPaid() { Chests().UnlockSlot(slotId); }
