/*
 * Adds a price to the standard dialog, once the base class has filled in its own part.
 */
#include "game/store/pages/PayConfirmPage.h"

#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"

using namespace engine;

void PayConfirmPage::OnBringIn() {
    UGUIDialogPage::OnBringIn();
    Pays = true;
    const auto [cost, behavior] = Param.As<Params>();
    Behaviour = LanguageManager::GetValue(behavior);
    CostIcon = UIDataUtils::GetCostSprite(cost.costType);
    CostValue = cost.costValue;
    // Worked out once at opening; it doesn't follow later changes of money.
    IsEnoughMoney = CostHelper::IsMoneyEnough(cost);
}
