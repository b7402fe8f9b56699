#include "game/player/UserProfile.h"

#include "game/common/TimeManager.h"

void UserProfile::SetZoom(double seconds) {
    _zoom = seconds;
    if (auto* clock = TimeManager::Inst()) clock->RefreshAfterTimeZoneUpdated();
}
