/*
 * Offers a way out when a purchase fails for lack of resources: pay with diamonds, go to the
 * store, or just close. OnRefresh takes the list and the handler out of the parameter and picks
 * the way, which OnTapOK then follows. With enough diamonds the handler waits in _afterwards until
 * the page has closed; with too few it is called at once, while the page is open.
 */
#include "game/store/pages/PopPage_NeedMoreMoney.h"

#include <ranges>

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void PopPage_NeedMoreMoney::OnRefresh() {
    auto [missing, handle] = Param.As<Params>();
    Param.Clear();  // the next call may have no handler
    // Taken over before the early return, so that no handler of an earlier call remains even when
    // the list is empty.
    _handle = std::move(handle);
    if (missing.empty()) return;
    // Diamonds cannot stand in for diamonds, so an entry of that type rules this way out.
    UseDiamond = std::ranges::find(missing, CostType::diamond, &Cost::costType) == missing.end();
    HasStore = !UseDiamond && Assets::Find<Template>("PopPage_Store");
    Title = LanguageManager::GetValue(UseDiamond ? "UseDiamond" : "NotEnoughDiamond");
    Warn = LanguageManager::GetValue(UseDiamond ? "BuyMissingResources" : "MoreDiamond");
    LeftBtnTxt = LanguageManager::GetValue("Cancel");
    RightBtnTxt = LanguageManager::GetValue(HasStore ? "Store" : "Ok");
    NeedDiamond = CostHelper::CalDiamondForMissing(missing);
    NeedDiamondColor = CostHelper::IsMoneyEnough(CostType::diamond, NeedDiamond)
                           ? UIDataUtils::WHITE_TXT_COLOR
                           : UIDataUtils::RED_TXT_COLOR;
    ShowLack(missing);
}

void PopPage_NeedMoreMoney::ShowLack(const std::vector<Cost>& missing) {
    // Amounts of 50, 0 and -20 give a list with one line, for the 50.
    const auto isMissing = [](const Cost& cost) { return cost.costValue > 0; };
    LackList.Fill(missing | std::views::filter(isMissing), &CostResModel::Show);
}

void PopPage_NeedMoreMoney::OnTapOK() {
    if (UseDiamond) return OnTapUseDiamond();
    HasStore ? OnTapShop() : OnTapClose();
}

/// When the player has too few diamonds, the page stays open and shows how many are missing.
void PopPage_NeedMoreMoney::OnTapUseDiamond() {
    if (!IsFinishedBringIn()) return;
    // Emptied before the handler runs. It may open this page again, and the handler set by that
    // call must not be lost.
    auto handle = std::exchange(_handle, nullptr);
    if (CostHelper::IsMoneyEnough(CostType::diamond, NeedDiamond)) {
        _afterwards = std::move(handle);
        Hide();
    } else if (handle.IsAlive()) {
        handle();
    }
}

void PopPage_NeedMoreMoney::OnTapShop() {
    PageMgr::HideAllPopPage();
    PageHepler::ToStore(PageHepler::StoreType::Diamond, "MainPage");
}

void PopPage_NeedMoreMoney::OnFinishDismiss() {
    // Old state is dropped before the function below runs; done afterwards, it would wipe what a
    // new opening has just set.
    _handle = nullptr;
    LackList.KeepFirst(0);
    // The function may open this page again.
    if (const auto afterwards = std::exchange(_afterwards, nullptr); afterwards.IsAlive()) afterwards();
}
