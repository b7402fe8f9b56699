/*
 * Shows the vouchers of the open festival, each with what it gives and what it costs, and
 * exchanges one after the player confirms. Refresh picks the festival by time and keeps its id in
 * _lastId; from then on RefreshState and OnTapTarget find it by that id, so that the rows and the
 * vouchers stay in step even when the festival ends while the page is open. Rows and prices follow
 * the order of the festival's lists.
 */
#include "game/operations/pages/Activity_FestivalExchange.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalExchangeProfile.h"
#include "game/operations/MiscResProfile.h"
#include "game/operations/RewardTaskPeriod.h"
#include "game/player/ProfileMgr.h"
#include "game/tasks/SignInData.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// The name of the first reward, such as "R-JB:200".
Text NameOf(const Text& rewards) {
    // Cutting at the first colon leaves "R-JB", and does so too when more rewards follow, as in
    // "R-JB:500,LT-ID-C01:3".
    SignInData first;
    first.Id = Split(rewards, ':').front();
    return UIDataUtils::GetSignInItemStyle(first).name;
}

/// The next festival's exchange begins a minute later, and has other presents.
bool IsOpen(int festival) {
    return CfgDataCollection::GetFestivalExchangeCfgData().GetPeriod(festival)->IsOpen(
        ActivityManager::Inst()->Now());
}

}  // namespace

const FestivalExchangePeriod* Activity_FestivalExchange::Festival() const {
    return CfgDataCollection::GetFestivalExchangeCfgData().GetPeriod(_lastId);
}

void Activity_FestivalExchange::Refresh() {
    const auto* festival =
        CfgDataCollection::GetFestivalExchangeCfgData().GetActivePeriod(ActivityManager::Inst()->Now());
    // With no festival open, the rows and _lastId stay as they were.
    if (!festival) return;
    // Has to be set before RefreshState, which looks the festival up by it.
    _lastId = festival->id;
    TargetList.Fill(festival->voucherList, [](auto& target, const FestivalExchangeVoucher& voucher) {
        ActivityManager::GetActivityRewardModel(voucher.toRes, target.RewardList);
        target.CollectList.Fill(voucher.fromRes, [](ActivityRewardModel& model, const ActivityRes& price) {
            ActivityManager::GetSingleActivityRewardModel(price.ToString(), model);
        });
    });
    RefreshState();
}

void Activity_FestivalExchange::RefreshState() {
    using enum RewardTaskState;
    const FestivalExchangePeriod* festival = Festival();
    if (!festival) return;
    FestivalExchangeProfile& record = ProfileMgr::FestivalExchangeProfile();
    int index = 0;
    for (const FestivalExchangeVoucher& voucher : festival->voucherList) {
        ActivityTargetModel& row = *TargetList.GetItem(index++);
        const bool canExchange = record.CanExchange(voucher);
        // A voucher that can't be exchanged now is Unfinish while some are left, which a tap
        // answers with "NotEnoughItems", and Received when none are.
        row.State = static_cast<int>(canExchange ? CanReceive : record.IsLeft(voucher) ? Unfinish : Received);
        // The number shown never exceeds the limit: 5 exchanges with a limit of 3 read as 3 of 3.
        row.Tip = LanguageManager::GetValue(
            "CanExchangeTip", std::min(record.GetExchangeTimes(voucher.voucherId), voucher.maxExchangeTimes),
            voucher.maxExchangeTimes);
        int place = 0;
        // What the player has against the price: 12 of 50 shows "12/50".
        for (const ActivityRes& price : voucher.fromRes)
            row.CollectList.GetItem(place++)->Amount =
                Format("{0}/{1}", MiscResProfile::Inst()->GetResAmount(price.ID), price.Amount);
    }
}

void Activity_FestivalExchange::OnTapTarget(int index) {
    const auto state = static_cast<RewardTaskState>(TargetList.GetItem(index)->State.Value);
    if (state == RewardTaskState::Unfinish) TipsMar::Create("NotEnoughItems", UIDataUtils::RED_TXT_COLOR);
    if (state != RewardTaskState::CanReceive) return;
    const FestivalExchangeVoucher& voucher = Festival()->voucherList.at(static_cast<size_t>(index));
    // The dialog calls this later, so it holds copies of the two ids and nothing of the page or
    // the voucher.
    const auto exchange = [festival = _lastId, id = voucher.voucherId] {
        // Asked again at the moment of confirming, as the festival may have ended while the dialog
        // was open. In that case the exchange isn't tried at all.
        if (!IsOpen(festival) || !ProfileMgr::FestivalExchangeProfile().FestivalExchange(id))
            TipsMar::Create("ActivityRewardGone", UIDataUtils::RED_TXT_COLOR);
    };
    UGUIDialogPage::Show("ConfirmExchange",
                         LanguageManager::GetValue("ConfirmExchangeTip", NameOf(voucher.toRes)), "",
                         {"Cancel"}, {"Confirm", exchange}, {.pays = true});
}
