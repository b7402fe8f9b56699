/*
 * Fills a dialog that asks the player to confirm a price.
 */
#include "game/store/PayConfirmPage.h"

#include "game/settings/LanguageManager.h"
#include "game/store/CostHelper.h"
#include "game/ui/widgets/UIDataUtils.h"

using namespace engine;

void PayConfirmPage::OnBringIn() {
    UGUIDialogPage::OnBringIn();
    Behaviour = LanguageManager::GetValue(Param.TryGet<Text>("behavior", ""));
    const Cost cost = Param.TryGet<Cost>("cost");
    CostIcon = UIDataUtils::GetCostSprite(cost.costType);
    CostValue = cost.costValue;
    // Diamonds are not counted in place of another missing resource, as tryUseDiamonds stays
    // false.
    IsEnoughMoney = CostHelper::IsMoneyEnough(cost);
}
