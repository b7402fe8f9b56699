/*
 * Decides whether the store offers a plane: push planes at once, time planes only after their
 * unlock date.
 */
#include "game/config/PlaneEtcInfo.h"

#include "game/player/TimeManager.h"

bool PlaneEtcInfo::IsPushPlane(double now) const {
    return AvailableLimt == PlaneAvailableLimit::push ||
           (AvailableLimt == PlaneAvailableLimit::time && IsAfterUnlockDate(now));
}

double PlaneEtcInfo::Now() { return TimeManager::InstAC()->ClientTrustyNowTimeUnix(); }
