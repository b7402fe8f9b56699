/*
 * Shows one won chest and carries out the player's choice of how to open it. OnBringIn takes the
 * slot from the parameters, describes the chest once and starts a routine that renews times and
 * prices each second, until the chest can be opened and the page hides. The three tap handlers
 * share the test IsAsking, and each hides the page after acting, so one showing leads to one
 * choice.
 */
#include "game/chests/slots/PopPage_UnlockChest.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/store/CostHelper.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void PopPage_UnlockChest::OnBringIn() {
    // This comes first, because Chest() finds the chest by slotId. Without a chest, nothing is
    // filled in and no countdown starts.
    slotId = Param.As<Params>().slotId;
    const BattleChest* chest = Chest();
    if (!chest) return;
    Describe(*chest);
    ShowPrices(*chest);
    StartRoutine(CountDown());
}

const BattleChest* PopPage_UnlockChest::Chest() const {
    // The chest is looked up on each call and no pointer to it is kept, so callers have to test
    // for null each time.
    return slotId.IsEmpty() ? nullptr : ProfileMgr::BattleChestProfile().GetBattleChest(slotId);
}

void PopPage_UnlockChest::Describe(const BattleChest& chest) {
    ChestState = static_cast<int>(chest.chestState);
    ChestName = LocalizeUtils::GetFightChestName(chest.chestId);
    ChestIcon = UIDataUtils::GetChestIcon(chest.chestId);
    LeagueStr = UIDataUtils::GetChestLeagueTitle(&chest);
    // The preview uses the league stored with the chest, not the player's present rank.
    const ChestPreview preview(chest.chestId, chest.league);
    GoldStr = preview.Gold();
    ChipStr = preview.Chips();
    BpStr = preview.Blueprints();
    // ListLeast runs before KeepFirst, and its result says how many items of the list stay.
    LeastList.KeepFirst(preview.ListLeast(LeastList));
    LeastShow = LeastList.HasItems();
}

void PopPage_UnlockChest::ShowPrices(const BattleChest& chest) {
    // The time goes to LeftTime while the chest is being unlocked, otherwise to UnlockTime; the
    // other property keeps its text.
    const double left = chest.Time2Finish();
    (chest.chestState == BattleChestState::Timing ? LeftTime : UnlockTime) = TimeFormatter::FormatTime(left);
    // The first test keeps a chest that is being unlocked from counting itself as the one to wait
    // for.
    AnyCountdown = chest.chestState != BattleChestState::Timing &&
                   ProfileMgr::BattleChestProfile().IsAnyOneCountingDown();
    AdvancePrice = ProfileMgr::BattleChestProfile().GetAdvancePrice(slotId);
    MoneyEnough = CostHelper::IsMoneyEnough(CostType::diamond, AdvancePrice);
    IsVipPrice = chest.chestState != BattleChestState::Timing && ProfileMgr::VipProfile().IsVip();
    // The cast cuts off the fraction: 59.9 counts as 59.
    const int keys = CfgDataCollection::GetChestCfgData().GetNeedKeyAmt(static_cast<int>(left));
    KeyVal = Format("x{0}", keys);
    KeyEnough = ProfileMgr::BattleChestProfile().GetOwnKeyAmt() >= keys;
}

Routine PopPage_UnlockChest::CountDown() {
    while (true) {
        co_await RealSeconds(1);
        RefreshPerSec();
    }
}

void PopPage_UnlockChest::RefreshPerSec() {
    const BattleChest* chest = Chest();
    if (!chest) return;
    // Prices are renewed before the test, so the page's last values belong to the finished chest.
    ShowPrices(*chest);
    if (chest->CanOpen()) Hide();
}

/// Whether the page still waits for an answer: when it closes, the player has given one. Only one chest can
/// be opened at a time.
bool PopPage_UnlockChest::IsAsking() const {
    return IsFinishedBringIn() && Chest() && !ChestWorkflows::IsInOpenChestPageProcess();
}

void PopPage_UnlockChest::OnTapUnlock() {
    if (!IsAsking()) return;
    UnitsAudioHelper::PlayeUIClip("cheststartunlock");
    ProfileMgr::BattleChestProfile().UnlockChest(slotId);
    Hide();
}

void PopPage_UnlockChest::OnTapOpen() {
    if (!IsAsking()) return;
    // The slot is copied because the page is told to hide right after the purchase starts, and the
    // callback must not depend on it.
    const auto open = [slot = slotId] {
        ChestWorkflows::Workflow_OpenBattleChest(slot, false);
        GA::GameAnalysis::GA_ImmediatelyOpenChestByDiamond();
    };
    PurchaseWorkflow::Inst()->StartPurchase({CostType::diamond, AdvancePrice}, open);
    Hide();
}

void PopPage_UnlockChest::OnTapOpenByKey() {
    if (!IsAsking()) return;
    // KeyEnough dates from the last ShowPrices, which runs about once a second. With too few keys
    // a tip appears, and the page closes all the same.
    if (KeyEnough) {
        ChestWorkflows::Workflow_OpenBattleChest(slotId, true);
        GA::GameAnalysis::GA_ImmediatelyOpenChestByKey();
    } else {
        TipsMar::Create("NotEnoughKey", UIDataUtils::RED_TXT_COLOR);
    }
    Hide();
}
