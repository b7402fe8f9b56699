/*
 * Shows a chest as a store entry, priced through BaseStoreItem, and opens the buying page with the
 * id that SetUp stored.
 */
#include "game/store/pages/SupplyBoxItem.h"

#include "game/chests/slots/PopPage_BuyStoreChestPage.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/pages/PageMgr.h"

void SupplyBoxItem::SetUp(const ChestBasicCfgInfo& chest) {
    _chestId = chest.id;
    // The id is part of the text's key: chest 3 is named by ChestName_3.
    ItemName = LanguageManager::GetValue(engine::Format("ChestName_{0}", chest.id));
    ItemIcon = UIDataUtils::GetChestIcon(chest.id);
    BaseStoreItem::SetUp(chest.Price(), true);
}

void SupplyBoxItem::Click() { PageMgr::ShowPopPage<PopPage_BuyStoreChestPage>(_chestId); }
