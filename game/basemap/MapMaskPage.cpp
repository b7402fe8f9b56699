/*
 * Passes itself to the map controller's IgnoreFinger whenever it is brought in.
 */
#include "game/basemap/MapMaskPage.h"

#include "game/basemap/UGUIMapController.h"

void MapMaskPage::OnBringIn() { UGUIMapController::IgnoreFinger(this); }
