/*
 * Carries out purchases for the player: each looks up what is asked for, throws if it is not
 * there, takes the payment and only then hands over the goods.
 */
#include "localserver/weapons/ArmouryRequests.h"

#include "game/equipment/PremiumDataMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "localserver/equipment/Boosts.h"
#include "localserver/weapons/WeaponSale.h"

using namespace engine;

void ArmouryRequests::PurchaseWeaponV2(const Text& weaponCode) {
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(weaponCode);
    // The missing price is tested first, so the properties are looked up only for a weapon that
    // has one.
    if (!price || WeaponPropertyMgr::Inst()->GetWeaponProperty(weaponCode)->IsOnlyOnMarket())
        throw Error(weaponCode.Str() + " is not for sale");
    WeaponSale sale(*player);
    const WeaponDiscountInfo* offer = sale.FindOffer(weaponCode, Seconds());
    // The offer is null at full price, and With takes it either way.
    const WeaponPrice bought = price->With(offer);
    player->Pay(bought.cost);
    player->AddWeapons(weaponCode, bought.amount);
    // Only purchases at the lower price count towards the sale.
    if (offer) sale.Count(weaponCode);
}

void ArmouryRequests::PurchasePremium(int id) {
    const Premium* offer = PremiumDataMgr::Inst()->GetPremium(id);
    if (!offer) throw Error("there is no boost " + std::to_string(id));
    player->Pay(offer->Price);
    for (const Cost& price : offer->Price) player->Count("SpendPxCnt", price.costValue);
    Boosts::Prolong(*player, id, offer->Time, Seconds());
}
