/*
 * Describes a store chest for the player's present rank and sells it. Show fills the bound texts
 * and keeps that rank; OnTapPurchase passes the price to PurchaseWorkflow with a condition on the
 * rank; OnPaid, its callback, requests the chest, starts the reward and closes the page. Show has
 * to run first, since the later steps read chestId, _league and Price.
 */
#include "game/chests/slots/PopPage_BuyStoreChestPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/chests/ChestCfgData.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/net/Client.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

void PopPage_BuyStoreChestPageModel::Show(int chest) {
    chestId = chest;
    Title = LanguageManager::GetValue(Format("ChestName_{0}", chestId));
    Icon = UIDataUtils::GetChestIcon(chestId);
    _league = MedalRecordMgr::Inst()->GetMilitaryRank();
    LeagueStr = LanguageManager::GetValue("RankLevel", _league);
    const ChestPreview preview(chestId, _league);
    Gold = preview.Gold();
    Chip = preview.Chips();
    Blueprint = preview.Blueprints();
    LeastItemList.KeepFirst(preview.ListLeast(LeastItemList));
    LeastShow = LeastItemList.HasItems();
    const ChestBasicCfgInfo* offer = CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(chestId);
    Price->Refresh(offer ? offer->Price() : Cost::Free);
}

void PopPage_BuyStoreChestPageModel::OnTapPurchase() {
    if (!Page->IsFinishedBringIn()) return;  // the player has already bought the chest
    // A chest described at rank 5 stays on offer at 5 or 6, but not at 4. The rank is copied, so
    // the condition keeps the value that the player was shown.
    const auto isOffered = [league = _league] {
        return MedalRecordMgr::Inst()->GetMilitaryRank() >= league;  // a season's end takes medals
    };
    if (!PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, Price->Cost(),
                                                      {this, &PopPage_BuyStoreChestPageModel::OnPaid}))
        OnTapClose();
}

void PopPage_BuyStoreChestPageModel::OnPaid() {
    Client::Request("PurchaseSupplyIapChest", {chestId});
    ChestWorkflows::Workflow_OpenChestReward([chest = chestId] { return chest; }, {});
    OnTapClose();
    // Price and chestId are read after the page was told to close, so closing must leave them as
    // they are.
    GA::GameAnalysis::GA_PurchaseStoreChest(Price->Cost(), chestId);
}
