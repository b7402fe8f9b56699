/*
 * Listeners of OnItemClick hear of a tap before the item's own Click runs.
 */
#include "game/ui/binding/ItemContext.h"

namespace UIBinding {

void ItemContext::ClickItem() {
    OnItemClick.Invoke(this);
    Click();
}

}  // namespace UIBinding
