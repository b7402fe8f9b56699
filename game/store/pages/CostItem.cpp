/*
 * Turns a cost into what a template shows: a sprite, a number and whether the player can pay.
 * MoneyEnough is worked out at the moment of the call, so a change of money shows only after
 * another refresh.
 */
#include "game/store/pages/CostItem.h"

#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"

using namespace engine;

void CostItem::Refresh(const ::Cost& cost) {
    _cost = cost;
    CostIcon = UIDataUtils::GetCostSprite(cost.costType);
    CostValue = Format("{0:N0}", cost.costValue);
    MoneyEnough = CostHelper::IsMoneyEnough(cost);
    CostColor = MoneyEnough ? UIDataUtils::WHITE_TXT_COLOR : UIDataUtils::RED_TXT_COLOR;
}

void CostItem::SetIconActive(bool active) {
    CostIconActive = active;
    CostActive = active;
}

void CostItem::ShowFree() {
    // Leaves _cost and MoneyEnough alone, so Cost() still returns the last price.
    CostIconActive = false;
    CostValue = LanguageManager::GetValue("FreeOfCharge");
    CostColor = TextColors::Gift;
}

void CostResModel::Show(const Cost& cost) {
    Icon = UIDataUtils::GetCostSprite(cost.costType);
    Val = cost.costValue;
}

void CostResModel::ShowPrice(const Cost& cost) {
    Show(cost);
    MoneyEnough = CostHelper::IsMoneyEnough(cost);
}
