/*
 * Fills the price of a plane from its config entry, and hides it for an unknown plane or a cost of
 * 0.
 */
#include "game/hangar/pages/LaterPrice.h"

#include "game/config/PlaneEtcInfoMgr.h"

using namespace engine;

void LaterPrice::Show(const Text& planeCode) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    const bool isSold = plane && plane->Cost != Cost::None && plane->Cost.costValue > 0;
    SetIconActive(isSold);
    if (isSold) Refresh(plane->Cost);
}
