/*
 * Schedules its UI refresh while enabled, cancels it when disabled, and answers a tap with a sound
 * and its popup page.
 */
#include "game/basemap/EventBuilding.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/ui/pages/PageMgr.h"

void EventBuilding::OnEnabled() { CallLater({this, &EventBuilding::RefreshUI}, 0, 1); }
void EventBuilding::OnDisabled() { CancelCalls(); }

void EventBuilding::OnTap() {
    UnitsAudioHelper::PlayeUIClip("ClickBuilding");
    PageMgr::ShowPopPage(Page());
}
