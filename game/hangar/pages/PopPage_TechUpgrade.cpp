/*
 * Shows what the next level of one technology brings and costs, and buys it. RefreshPage works out
 * the level to show, and ShowEffect and ShowPrice display it. After a purchase, OnPurchaseSuccess
 * raises the level and refreshes the page for the one after it. The flag upgraded remembers that
 * the tree page may still owe an animation, which is played once this page is out of the way.
 */
#include "game/hangar/pages/PopPage_TechUpgrade.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/pages/PopPage_TechPage.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void PopPage_TechUpgrade::OnBringIn() {
    // The names are bound by order, so the fields of Params must stay plane first, position
    // second.
    const auto [plane, position] = Param.As<Params>();
    planeName = plane;
    techPos = position;
    RefreshPage();
}

void PopPage_TechUpgrade::RefreshPage() {
    // Positions count from 1, so the default Params, with 0 and an empty name, stop here.
    if (techPos < 1 || planeName.IsEmpty()) return;
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    const int maxLevel = tree.GetTechMaxLev(techPos);
    // A recorded level above the maximum counts as the maximum. With a maximum of 5, level 3 shows
    // the effect and price of level 4, while level 5 shows level 5 again and sets IsFull.
    const int level = std::min(TechRecordMgr::Inst()->GetTechLevel(planeName, techPos), maxLevel);
    const int shownLevel = std::min(level + 1, maxLevel);
    IsFull = level == maxLevel;
    UpgradeCompleted = LanguageManager::GetValue("UpgradeCompleted");
    LevStatus = Format("{0}/{1}", level, maxLevel);
    UpgradedExp = LanguageManager::GetValue("ExpValue", tree.GetTechExp(planeName, techPos, shownLevel));
    ShowEffect(shownLevel);
    // A full technology has no next price, so price and CostList keep their last values.
    if (!IsFull) {
        price = tree.GetTechPrice(planeName, techPos, shownLevel);
        ShowPrice();
    }
}

void PopPage_TechUpgrade::ShowEffect(int level) {
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeName);
    const TechProperty& property = TechPropertyMgr::Inst()->GetTechProperty(nature, techPos);
    const TechEtc look = TechPropertyMgr::Inst()->GetTechEtc(nature, techPos);
    Title = LocalizeUtils::GetTechName(look.TechName);
    TechIcon = look.TechIcon;
    TechAttr = Format("{0} +{1:0.#%}", LocalizeUtils::GetTechPropertyType(property.TpType),
                      property.GetPropertyValue(level));

    const PlaneAttrType type = PlaneAttrCalc::TechPropertyTypeToPlaneAttrType(property.TpType);
    PlaneAttrCalc plane = PlaneAttrCalc::OfPlayer(planeName);
    // Must be written before SetTech changes the plane. The second value then comes from the same
    // calculation with only this technology's level replaced, so the two differ by the effect of
    // that level alone.
    CurrentValue = UIDataUtils::FormatAttr(type, plane.GetAttr(type));
    IntIntDictionary techs = TechRecordMgr::Inst()->GetTechRecordDic(planeName);
    techs[techPos] = level;
    plane.SetTech(techs);
    NextValue = UIDataUtils::FormatAttr(type, plane.GetAttr(type));
}

void PopPage_TechUpgrade::ShowPrice() { CostList.Fill(price, &CostResModel::ShowPrice); }

void PopPage_TechUpgrade::OnTapUpgrade() {
    // Taps are ignored until the page has finished opening.
    if (!IsFinishedBringIn()) return;
    if (IsFull) return TipsMar::Create("TechLevelFull");
    // The page makes room for the one that offers the missing resources.
    if (!CostHelper::IsMoneyEnough(price)) Hide();
    PurchaseWorkflow::Inst()->StartPurchase(price, {this, &PopPage_TechUpgrade::OnPurchaseSuccess});
}

void PopPage_TechUpgrade::OnPurchaseSuccess() {
    upgraded = true;
    // Reported before RefreshPage, which replaces price with that of the following level.
    GA::GameAnalysis::GA_UpgradeTech(price, planeName, techPos);
    TipsMar::Create("TechUpgradeSuccess");
    TechRecordMgr::Inst()->UpgradeTechnology(planeName, techPos);
    RefreshPage();
    // While the page is open it plays its own animation, and the one in the tree waits for
    // OnFinishDismiss. If the page was hidden to make room for the purchase, the tree's turn comes
    // at once.
    if (Shown() && upgradeAnim) upgradeAnim->Play();
    if (!Shown()) PlayUpgradeAnimIfNeed();
    UnitsAudioHelper::PlayeUIClip("UpgradeTech");
}

void PopPage_TechUpgrade::OnFinishDismiss() { PlayUpgradeAnimIfNeed(); }

/// Tells the tree to play the animation for a complete technology, once this page no longer covers it.
void PopPage_TechUpgrade::PlayUpgradeAnimIfNeed() {
    // exchange clears the flag as it reads it, so one purchase can't play the animation twice. It
    // stands first in the condition, so the flag is also cleared when the technology isn't full
    // yet.
    if (!std::exchange(upgraded, false) || !IsFull) return;
    // The cast gives null both for no page and for a page of another type, and then nothing is
    // played.
    auto* tree = dynamic_cast<PopPage_TechPage*>(PageMgr::GetPage("PopPage_TechPage", nullptr, false));
    if (tree && tree->Shown()) tree->OnTechUpgrade(techPos);
}
