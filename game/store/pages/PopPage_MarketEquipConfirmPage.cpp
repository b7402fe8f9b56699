/*
 * Sells a piece of equipment whose kind and level are known beforehand, but which is itself shown
 * only after the purchase. A tap starts the sale, OnPaid passes the key of the offer on to
 * MarketRecordMgr, and the message of success makes ShowPurchase display the piece from the user
 * profile. Market refreshes in between touch only stock and price.
 */
#include "game/store/pages/PopPage_MarketEquipConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/player/UserProfile.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/pages/MarketSale.h"

void PopPage_MarketEquipConfirmPageModel::OnCreated() { Title = LanguageManager::GetValue("MarketBuyEquip"); }

// Kind and level are drawn only here. RefreshMarketItem goes to ShowPrice instead, so that a
// refresh after the purchase does not put the general kind back over the piece just shown.
void PopPage_MarketEquipConfirmPageModel::Offer(const MarketRecItem& offer) {
    const EquipmentRecordIndexDetail piece = offer.Equipment();
    ShowKind(piece.equipType, piece.level);
    ShowPrice(offer);
}

void PopPage_MarketEquipConfirmPageModel::ShowPrice(const MarketRecItem& offer) {
    _offer = offer;
    LeftStock = offer.Left();
    SetUp(offer.NextPrice());
}

void PopPage_MarketEquipConfirmPageModel::RefreshMarketItem() {
    if (const auto* offer = MarketRecordMgr::Inst()->GetMarketRecItem(_offer.Key())) ShowPrice(*offer);
}

void PopPage_MarketEquipConfirmPageModel::ShowPurchase() {
    // Relies on the profile holding the new piece by the time the message of success is sent.
    ShowPiece(UserProfile::Inst()->MarketPurchaseEquip.Value);
}

void PopPage_MarketEquipConfirmPageModel::OnTapPurchase() {
    // Tested before the sale starts, so that a player without room for the piece is not asked to
    // pay.
    if (EquipRecordMgr::Inst()->IsStorageFull())
        return PopPage_EquipmentPage::ShowStorageFull("CantPurchase");
    MarketSale::Start(*this, _offer, {this, &PopPage_MarketEquipConfirmPageModel::OnPaid});
}

void PopPage_MarketEquipConfirmPageModel::OnPaid() {
    MarketRecordMgr::Inst()->MarketPurchase(_offer.Key());
    GA::GameAnalysis::GA_PurchaseEquipment(_offer.NextPrice(), _offer.objectID);
}

void PopPage_MarketEquipConfirmPage::OnBringIn() {
    Listen(MessengerName::MSG_MarketFresh, &PopPage_MarketEquipConfirmPageModel::RefreshMarketItem);
    Listen(MessengerName::MSG_MarketPurchaseSuccess, &PopPage_MarketEquipConfirmPageModel::ShowPurchase);
    StandardModel()->Offer(Param.As<Params>().Item);
}
