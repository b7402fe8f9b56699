/*
 * Lets taps through only while the map controller does not block them, and gives bubbles the
 * building's place and size as measured on pages.
 */
#include "game/basemap/buildings/UGUIMapBuilding.h"

#include "game/basemap/view/UGUIMapController.h"

using namespace engine;

void UGUIMapBuilding::OnTapBuilding() {
    if (!UGUIMapController::Inst()->IsBlockBuildingTap()) OnTap();
}

PageParam UGUIMapBuilding::BubbleParam() const {
    const UGUIMapController& map = *UGUIMapController::Inst();
    const Rectangle& frame = Rectangle::Of(*this);
    return {{"pos", map.PlaceOnPages(Object()->Position())}, {"size", map.SizeOnPages(frame)}};
}
