/*
 * Falls back on the component's own object for unset parts.
 */
#include "game/planes/UnitHierarchyKeeper.h"

void UnitHierarchyKeeper::ValidateNodes() {
    if (!Root) Root = Object();
    if (!Model) Model = Object();
}
