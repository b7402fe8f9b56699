/*
 * Shows what a plane gains from its next level and sells that level for gold and blueprints. The
 * page only passes on the plane code and reacts to the success message, while the model does the
 * rest. RefreshPage reads level, cost and ownership and builds the texts and gain rows from them.
 * OnTapUpgrade checks the conditions and stores level, blueprints and price, and OnPaid settles
 * the upgrade with those stored values.
 */
#include "game/hangar/pages/PopPage_UpgradePlanePage.h"

#include <ranges>

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/player/net/Server.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void PopPage_UpgradePlanePageModel::ShowPlane(const Text& code) {
    planeCode = code;
    // Opening a plane is no upgrade, so its rows are filled without the growth that OnPaid asks
    // for.
    RefreshPage(false);
}

void PopPage_UpgradePlanePageModel::RefreshPage(bool isUpgraded) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    PlaneFullName = LocalizeUtils::GetPlaneFullName(planeCode);
    PlaneIcon = UIDataUtils::GetPlaneTexturePath(planeCode);
    NeedGold = upgrades.GetUpragdeGold(planeCode, level);
    const bool canPay = CostHelper::IsMoneyEnough(CostType::gold, NeedGold);
    // The price turns red when the gold is short, but the tap isn't blocked by that: OnTapUpgrade
    // leaves the payment to the workflow.
    NeedGoldTxtColor = canPay ? UIDataUtils::WHITE_TXT_COLOR : UIDataUtils::RED_TXT_COLOR;
    IsOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode);
    // IsOwned and IsMaxLevel must be set before DescribeLevel and RefreshGains, which read them
    // instead of asking the records again.
    IsMaxLevel = PlaneLevelRecordMgr::Inst()->IsLevelFull(planeCode);
    Title = LanguageManager::GetValue(IsMaxLevel ? "PlaneLevel2" : "UpgradePlaneLevel");
    LevelFrom = LanguageManager::GetValue("Lev", level);
    LevelTo = LanguageManager::GetValue("Lev", level + 1);
    UpgradedExp = LanguageManager::GetValue("ExpValue", upgrades.GetUpragdeExp(planeCode, level));
    BpItem->SetUp(planeCode, IsOwned);
    // Cleared after SetUp, so that the item shows no name here whatever SetUp does with it.
    BpItem->PlaneName = "";
    // Reads IsBpEnough, so it has to follow SetUp for this plane.
    BtnSprite = BpItem->IsBpEnough ? UIDataUtils::BTN_Green_S : UIDataUtils::BTN_Gray_S;
    Attr = DescribeLevel();
    RefreshGains(isUpgraded);
}

/// What the next level adds to a plane. For a plane on its highest level, how good it is.
Text PopPage_UpgradePlanePageModel::DescribeLevel() const {
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    // Decides between two forms of the text. An owned plane below its highest level gets the
    // increases of level + 1, and every other plane gets its present values.
    const bool hasNext = IsOwned && !IsMaxLevel;
    const PlaneAttrCalc plane = PlaneStrength::Of(planeCode);
    Text lines = "";
    for (const auto& [type, added] :
         PlaneUpgradeDataMgr::Inst()->GetAddAttrDic(category, hasNext ? level + 1 : level)) {
        const float basic = PlaneAttrMgr::Inst()->GetBasicAttr(type);
        if (!lines.IsEmpty()) lines += "\n";
        lines +=
            LocalizeUtils::GetPlaneAttrName(type) +
            (hasNext ? Format(" +{0:0.##%}", basic == 0 ? 0 : added / basic)
                     : LanguageManager::GetValue(":") + UIDataUtils::FormatAttr(type, plane.GetAttr(type)));
    }
    return lines;
}

void PopPage_UpgradePlanePageModel::RefreshGains(bool grow) {
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    const PlaneAttrCalc now = PlaneStrength::Of(planeCode);
    PlaneAttrCalc next = now;
    // Both calculations differ only in the level: a plane on level 3 is compared with itself on
    // level 4. On the highest level both are the same, so the rows show no increase.
    next.SetPlaneLevel(IsMaxLevel ? level : level + 1);
    const auto added = PlaneUpgradeDataMgr::Inst()->GetAddAttrDic(category, level);
    // Only the attribute types are taken from this table. The values come from the two
    // calculations, which cover the whole plane.
    Gains.Fill(added | std::views::keys, [&](LevelGainItem& gain, PlaneAttrType type) {
        gain.Show(type, now.GetAttr(type), next.GetAttr(type), grow);
    });
}

void PopPage_UpgradePlanePageModel::OnTapUpgrade() {
    if (!IsOwned) return;
    // Asked again from the records, since IsMaxLevel only tells what was true at the last refresh.
    if (PlaneLevelRecordMgr::Inst()->IsLevelFull(planeCode))
        return TipsMar::Create("PlaneMaxLevel", UIDataUtils::RED_TXT_COLOR);
    // Level, blueprints and price are stored for OnPaid, which runs later and must settle what was
    // agreed at this tap.
    planeLevel = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    needBp = PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint(planeCode, planeLevel);
    // Having exactly the needed number is enough.
    if (BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode) < needBp)
        return TipsMar::Create("NeedMoreBp", UIDataUtils::RED_TXT_COLOR);
    price = {CostType::gold, PlaneUpgradeDataMgr::Inst()->GetUpragdeGold(planeCode, planeLevel)};
    // Payment covers only the gold, so the condition watches the rest: the plane must still be on
    // the same level and the blueprints still there. The copies keep it tied to this plane.
    const auto isOffered = [plane = planeCode, level = planeLevel, blueprints = needBp] {
        return PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane) == level &&
               BlueprintRecordMgr::Inst()->GetOwnBlueprint(plane) >= blueprints;
    };
    PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, price,
                                                 {this, &PopPage_UpgradePlanePageModel::OnPaid});
}

void PopPage_UpgradePlanePageModel::OnPaid() {
    // Blueprints are taken and the level is raised before ExchangeExtra and RefreshPage, so that
    // both work with the new state.
    BlueprintRecordMgr::Inst()->SubBlueprint(planeCode, needBp);
    PlaneLevelRecordMgr::Inst()->UpgradePlane(planeCode);
    // planeLevel is still the level before the upgrade: from level 4, the message names level 5.
    Text news = LanguageManager::GetValue("PlaneUpgrade", PlaneFullName, planeLevel + 1);
    // A result of 0 means that nothing was exchanged, and the second line is left out.
    if (const int gold = BlueprintRecordMgr::Inst()->ExchangeExtra(planeCode))
        news += "\n" + LanguageManager::GetValue("ExtraBpReward", gold,
                                                 LocalizeUtils::GetCostTypeName(CostType::gold));
    RefreshPage(true);
    Upgrades = Upgrades + 1;
    UnitsAudioHelper::PlayeUIClip("UpgradeTech");
    TipsMar::Create(news, UIDataUtils::GREEN_TXT_COLOR);
    // The page listens for this message and answers it with Celebrate.
    Messenger::Broadcast(MessengerName::MSG_UpgradePlaneSuccess, planeCode);
    // RefreshPage leaves price and planeLevel alone, so the report carries the price paid and the
    // level from which the plane was upgraded.
    GA::GameAnalysis::GA_UpgradePlane(price, planeCode, planeLevel);
}

// The plane code is read from Param on each refresh, so the page can be given another plane.
void PopPage_UpgradePlanePage::OnRefresh() { StandardModel()->ShowPlane(Param.As<Params>().planeCode); }

void PopPage_UpgradePlanePage::OnBringIn() {
    Listen(MessengerName::MSG_UpgradePlaneSuccess, &PopPage_UpgradePlanePage::Celebrate);
}

void PopPage_UpgradePlanePage::OnFinishDismiss() { Server::Inst()->Flush(); }
