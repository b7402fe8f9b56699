/*
 * Refreshes an item's price even when it is disabled, which affects only the icon.
 */
#include "game/store/pages/BaseStoreItem.h"

void BaseStoreItem::SetUp(const Cost& cost, bool enable) {
    Price->Refresh(cost);
    Price->SetIconActive(enable);
}
