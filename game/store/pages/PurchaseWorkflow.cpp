#include "game/store/pages/PurchaseWorkflow.h"

#include "game/store/CostHelper.h"
#include "game/store/pages/PopPage_NeedMoreMoney.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

void CallOnce(PurchaseWorkflow::Handler& handler) {
    if (const auto called = std::exchange(handler, nullptr); called.IsAlive()) called();
}

}  // namespace

void PurchaseWorkflow::StartPurchase(const std::vector<Cost>& price, const Handler& onPurchaseSuccess,
                                     const Handler& onDiamondNotEnough) {
    _price = price;
    _onPurchaseSuccess = onPurchaseSuccess;
    _onDiamondNotEnough = onDiamondNotEnough;
    const int number = ++_number;
    if (CostHelper::IsMoneyEnough(_price)) return Pay();
    const auto agree = [this, number] {
        if (number == _number) OnTapTryToUseDiamond();
    };
    PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(CostHelper::MissingCost(_price), Handler(this, agree));
}

void PurchaseWorkflow::OnTapTryToUseDiamond() {
    if (CostHelper::IsMoneyEnough(_price, true)) return Pay();
    CallOnce(_onDiamondNotEnough);
    const int diamonds = CostHelper::CalDiamondForMissing(CostHelper::MissingCost(_price));
    PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(CostHelper::MissingCost({Cost{CostType::diamond, diamonds}}));
}

/// The handler may start the next purchase. When its page has gone meanwhile, nobody would hand over what is
/// paid for.
void PurchaseWorkflow::Pay() {
    if (!_onPurchaseSuccess.IsAlive()) return;
    _taken = CostHelper::ConsumeCost(_price);
    CallOnce(_onPurchaseSuccess);
}

void PurchaseWorkflow::GiveBack() { CostHelper::IncreaseMoney(std::exchange(_taken, {})); }
