/*
 * When the page comes in, it has the map controller ignore the finger, and names itself as the
 * reason.
 */
#include "game/basemap/pages/MapMaskPage.h"

#include "game/basemap/view/UGUIMapController.h"

void MapMaskPage::OnBringIn() { UGUIMapController::IgnoreFinger(this); }
