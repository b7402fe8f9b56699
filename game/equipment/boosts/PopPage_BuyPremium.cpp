/*
 * Shows one boost with its price and gains, and carries out the purchase. OnBringIn copies the
 * offer from the parameters and fills the view. A tap hides the page and hands the price to
 * PurchaseWorkflow, which gets OnPaid as its callback; there the boost starts and the spending is
 * counted.
 */
#include "game/equipment/boosts/PopPage_BuyPremium.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/equipment/boosts/PremiumModel.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/tasks/AchievementProfile.h"

using namespace engine;

void PopPage_BuyPremium::OnBringIn() {
    if (!Param.ContainsKey("data")) return;
    data = Param.As<Params>().data;
    Refresh();
}

void PopPage_BuyPremium::Refresh() {
    Icon = UIDataUtils::GetPremiumSprite_Small(data.Id);
    Title = LocalizeUtils::GetPremiumName(data.Type);
    Attr = LocalizeUtils::GetPremiumDesc(data);
    LeftTime = LocalizeUtils::GetLabelled(
        "SustainTime", "+" + TimeFormatter::FormatTime(data.Time, TimeFormatter::TimeUnitType::t2));
    PriceList.Fill(data.Price, [](CostResModel& item, const Cost& price) {
        item.ShowPrice(price);
        item.Scale = 0.8f * Vector3::One;
    });
    PremiumModel::ShowGains(data.Type, Gains);
}

void PopPage_BuyPremium::OnTapPurchase() {
    // The id is 0 as long as no offer has been passed in.
    if (data.Id < 1) return;
    Hide();
    PurchaseWorkflow::Inst()->StartPurchase(data.Price, {this, &PopPage_BuyPremium::OnPaid});
}

void PopPage_BuyPremium::OnPaid() {
    // PurchasePremium collects nothing itself, so it must run only once the price is paid.
    PremiumRecordMgr::Inst()->PurchasePremium(data.Id);
    // Adds up the amounts of all parts of the price, whatever their type: 3 of one and 2 of
    // another count as 5. This comes before the achievements are refreshed.
    for (const Cost& price : data.Price) ProfileMgr::BattleRecordProfile().SpendPxCnt += price.costValue;
    ProfileMgr::AchievementProfile().RefreshAchievement();
    UnitsAudioHelper::PlayeUIClip("UpgradeTech");
    GA::GameAnalysis::GA_PurchasePremium(data.Price, data.Id);
}
