#include "game/store/pages/GoldItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/net/Client.h"
#include "game/store/pages/PopPage_BuyGoldPage.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

void GoldItem::SetUp(const engine::Text& packId, const GoldExchange& pack, int addition) {
    id = packId;
    ItemAmount = pack.gold;
    AddCount = addition;
    ItemIcon = UIDataUtils::GetGoldSprite(id);
    ItemName = LocalizeUtils::GetExchangeGoldName(id);
    BaseStoreItem::SetUp({CostType::diamond, pack.diamond}, true);
}

void GoldItem::Click() {
    PageMgr::ShowPopPage<PopPage_BuyGoldPage>(ItemName.Value, ItemIcon.Value, ItemAmount + AddCount,
                                              Price->Cost(), engine::Callable<void()>(this, &GoldItem::Buy));
}

void GoldItem::Buy() { PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(), {this, &GoldItem::OnPaid}); }

void GoldItem::OnPaid() {
    Client::Request("GoldExchange", {id, GameFramework::GameConfig::ChannelId()});
    TipsMar::Create(LanguageManager::GetValue("YouGotThe", ItemName.Value), UIDataUtils::GREEN_TXT_COLOR);
    GA::GameAnalysis::GA_GoldExchange(Price->Cost(), ItemAmount, id);
}
