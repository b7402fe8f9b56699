/*
 * Shows the starter pack, which it fetches itself as the first product of its type. Click asks
 * PushPackManager at the moment of the tap and keeps no flag, so after a purchase a tap does
 * nothing even without another SetUp.
 */
#include "game/store/pages/NewPlayerGiftItem.h"

#include "game/display/UIDataUtils.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/PushPackManager.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/ui/pages/PageMgr.h"

using engine::Text;
using IAP::IAPResType;

void NewPlayerGiftItem::SetUp() {
    BaseIAPItem::SetUp(IAP::IAPProductManager::Inst()->Take(IAP::IAPType::NewPlayerGift, 0));
    // The pack must contain both missiles and shells, since the references are bound at once.
    const IAP::IAPRes& missiles = *iapProduct->GetIAPRes(IAPResType::missile);
    const IAP::IAPRes& shells = *iapProduct->GetIAPRes(IAPResType::cannon);
    Scale = iapProduct->scale;
    MissileIcon = UIDataUtils::GetWeaponSprite(missiles.WeaponId);
    MissileAmount = missiles.Amount;
    CannonIcon = UIDataUtils::GetWeaponSprite(shells.WeaponId);
    CannonAmount = shells.Amount;
    Gold = iapProduct->Amount(IAPResType::gold);
    Diamond = iapProduct->Amount(IAPResType::diamond);
}

void NewPlayerGiftItem::Click() {
    if (!PushPackManager::Inst()->OncePurchasedStarterPack())
        IAPManager::Inst()->PurchaseProduct(iapProduct->productId);
}

void NewPlayerGiftItem::OnTapInfo() {
    // Makes a plain Text of the bound property for the page's parameters.
    PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(iapProduct->GetIAPResAsList(), Text(Name));
}
