/*
 * Repeats the subclass's RefreshUI while the building is enabled, and on a tap opens the page that
 * the subclass names, with its parameters.
 */
#include "game/basemap/buildings/EventBuilding.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/ui/pages/PageMgr.h"

void EventBuilding::OnEnabled() { CallLater({this, &EventBuilding::RefreshUI}, 0, 1); }
// Ends the repetition that OnEnabled began.
void EventBuilding::OnDisabled() { CancelCalls(); }

void EventBuilding::OnTap() {
    UnitsAudioHelper::PlayeUIClip("ClickBuilding");
    PageMgr::ShowPopPage(Page(), ParamForPage());
}

engine::Text EventBuilding::TimeTo(const char* what, double seconds) {
    return LanguageManager::GetValue(what, TimeFormatter::FormatTime(seconds));
}
