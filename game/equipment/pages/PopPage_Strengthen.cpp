/*
 * Prices the strengthening of one piece, previews what the plane would have with it, and on
 * confirmation takes the cost and records the strengthening. OnBringIn derives everything from the
 * index in the parameters, and OnTapOk relies on the index and price stored there. OnDismiss
 * empties the index, after which a tap does nothing.
 */
#include "game/equipment/pages/PopPage_Strengthen.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/hall/Han.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/store/CostHelper.h"
#include "game/tasks/AchievementProfile.h"

using namespace engine;

void PopPage_Strengthen::OnBringIn() {
    equipIdx = Param.As<Params>().equipIdx;
    if (equipIdx.IsEmpty()) return;
    detail = EquipmentRecordIndexDetail::DissectToDetail(equipIdx);
    const EquipmentSynthesizeMgr& prices = *EquipmentSynthesizeMgr::Inst();
    price = prices.GetStrengthenPrice(detail.equipType, detail.level);
    // Whole hours, as the rest is dropped: 5400 seconds are announced as 1 hour.
    const int hours = prices.GetStrengthenSustain(detail.equipType, detail.level) / 3600;
    const Text name = LocalizeUtils::GetEquipmentName(detail);
    Title = LanguageManager::GetValue("StrengthenEquipment", name);
    Msg = LanguageManager::GetValue("StrengthenEquipmentMsg", name, hours);
    MoneyEnough = CostHelper::IsMoneyEnough(price);
    Tip = MoneyEnough ? "" : LanguageManager::GetValue("AXNotEnough");
    CostIcon = UIDataUtils::GetCostSprite(price.costType);
    CostVal = price.costValue;
    Icon = UIDataUtils::GetEquipmentIcon(detail);
    EquippedBKG = UIDataUtils::GetEquipmentBgSprite2(detail.level);
    ShowEffect();
}

void PopPage_Strengthen::ShowEffect() {
    Attr = LocalizeUtils::GetEquipmentEffect(detail);
    StrengthenedAttr = LocalizeUtils::GetEquipmentEffectValue(detail, true);
    const Text planeCode = Han::Inst()->CurrentPlaneCode();
    const PlaneAttrCalc now = PlaneAttrCalc::OfPlayer(planeCode);
    PlaneAttrCalc then = now;
    // The list is a copy, so adding the piece to it affects the preview and not the player's
    // record.
    auto strengthened = EquipRecordMgr::Inst()->GetAllStrengthenEquipments(planeCode);
    strengthened.push_back(equipIdx);
    then.SetEquipment(EquipRecordMgr::Inst()->GetAllActiveEquipments(planeCode), strengthened);
    const PlaneAttrType type = PlaneAttrCalc::AttrOf(detail);
    const float value = then.GetAttr(type);
    // Shows the value after strengthening and its distance from the present one: 120 now and 150
    // then appear as 150 with a gain of 30.
    UIBinding::UIBindingHelper::GetItem(0, Gains)->Show(type, value, value - now.GetAttr(type));
}

void PopPage_Strengthen::OnTapOk() {
    if (equipIdx.IsEmpty() || !IsFinishedBringIn()) return;
    // The balance can have changed since the page opened, so it is read again. If it no longer
    // suffices, nothing is spent and the page stays open.
    MoneyEnough = CostHelper::IsMoneyEnough(price);
    if (!MoneyEnough) return;
    CostHelper::ConsumeCost({price});
    const Text plane = Han::Inst()->CurrentPlaneCode();
    EquipRecordMgr::Inst()->StrengthenEquipment(plane, equipIdx);
    if (price.costType == CostType::AX) {
        // The sum is raised before the achievements are refreshed, so that the refresh can already
        // count this purchase.
        ProfileMgr::BattleRecordProfile().SpendAXCnt += price.costValue;
        ProfileMgr::AchievementProfile().RefreshAchievement();
    }
    GA::GameAnalysis::GA_StrengthenEquipment(price, detail.equipType, detail.level, plane);
    Hide();
}

void PopPage_Strengthen::OnDismiss() {
    Param.Clear();
    equipIdx = nullptr;
}
