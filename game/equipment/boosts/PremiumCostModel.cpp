/*
 * Fills an entry with a module's icon and amount, either as a price or as a stock, and explains
 * the module in a bubble when tapped.
 */
#include "game/equipment/boosts/PremiumCostModel.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

void PremiumCostModel::ShowPrice(const Cost& price) {
    Icon = UIDataUtils::GetCostSmallSprite(price.costType);
    Val = ToText(price.costValue);
    // White when the player can pay this part of the price, red when he can't. Each part is judged
    // alone.
    ValColor = CostHelper::IsMoneyEnough(price) ? Color::White : Color(Color32{250, 90, 50});
}

void PremiumCostModel::ShowOwned(CostType type, int amount) {
    // Click reads the type later to choose the bubble's texts, so it has to be kept here.
    costType = type;
    Icon = UIDataUtils::GetCostSmallSprite(type);
    Val = ToText(amount);
    ValColor = Color32{51, 51, 51};
}

void PremiumCostModel::Click() {
    // The entry's place and size go along so that the bubble can be placed next to it.
    PageMgr::ShowPopPage("GeneralBubble", {{"title", LocalizeUtils::GetPrototypeModuleName(costType)},
                                           {"msg", LocalizeUtils::GetPrototypeModuleDesc(costType)},
                                           {"pos", Pos.Value},
                                           {"size", Size.Value},
                                           {"dir", BubbleDirection::Top}});
}
