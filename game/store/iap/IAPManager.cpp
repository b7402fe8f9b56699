#include "game/store/iap/IAPManager.h"

#include "game/settings/UIDataUtils.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void IAPManager::PurchaseProduct(const Text&) {
    TipsMar::Create("StoreUnavailable", UIDataUtils::RED_TXT_COLOR);
}
