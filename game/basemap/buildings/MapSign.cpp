/*
 * Rescales the sign only when the map's page unit has changed: a unit of 3 on an object of scale 2
 * gives 1.5.
 */
#include "game/basemap/buildings/MapSign.h"

#include "game/basemap/view/UGUIMapController.h"

using namespace engine;

void MapSign::Update() {
    if (!UGUIMapController::Exist()) return;  // the map is being closed
    const UGUIMapController& map = *UGUIMapController::Inst();
    if (_pageUnit == map.PageUnit()) return;
    _pageUnit = map.PageUnit();
    sign->SetLocalScale(Vector3::One * (_pageUnit / Object()->Scale().x));
    if (details) details->SetActive(map.mapCam->halfHeight < detailsUntil);
}
