/*
 * Fills a pack of gold priced in diamonds and sells it in two steps. A tap opens a page that asks
 * first, and that page's button starts the purchase. Once it is paid, OnPaid requests the gold
 * from the server.
 */
#include "game/store/pages/GoldItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/net/Client.h"
#include "game/store/offers/FestivalShopAddDataMgr.h"
#include "game/store/pages/PopPage_BuyGoldPage.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

void GoldItem::SetUp(const engine::Text& packId, const GoldExchange& pack, int addition) {
    id = packId;
    ItemAmount = pack.gold;
    AddCount = addition;
    _place = static_cast<size_t>(pack.index);
    ItemIcon = UIDataUtils::GetGoldSprite(id);
    ItemName = LocalizeUtils::GetExchangeGoldName(id);
    BaseStoreItem::SetUp({CostType::diamond, pack.diamond}, true);
}

void GoldItem::Click() {
    // Copies the place and the bonus at the tap, so a later SetUp can't change what is compared.
    // If the page promised 500 more, a current bonus of 500 or 800 passes and 300 fails.
    const auto isOffered = [place = _place, addition = AddCount.Value] {
        return FestivalShopAddDataMgr::Inst()->GetShopAddition().goldAdd.at(place) >= addition;
    };
    const auto buy = [this, isOffered] {
        PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, Price->Cost(), {this, &GoldItem::OnPaid});
    };
    PageMgr::ShowPopPage<PopPage_BuyGoldPage>(ItemName.Value, ItemIcon.Value, ItemAmount + AddCount,
                                              Price->Cost(), engine::Callable<void()>(this, buy));
}

void GoldItem::OnPaid() {
    // The request names the pack and the channel, but neither the amount nor the price.
    Client::Request("GoldExchange", {id, GameFramework::GameConfig::ChannelId()});
    TipsMar::Create(LanguageManager::GetValue("YouGotThe", ItemName.Value), UIDataUtils::GREEN_TXT_COLOR);
    // Reports the pack's own gold, without AddCount.
    GA::GameAnalysis::GA_GoldExchange(Price->Cost(), ItemAmount, id);
}
