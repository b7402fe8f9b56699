#include "game/config/PlaneEtcInfo.h"

#include "game/player/TimeManager.h"

bool PlaneEtcInfo::IsPushPlane() const {
    return AvailableLimt == PlaneAvailableLimit::push ||
           (AvailableLimt == PlaneAvailableLimit::time && IsAfterUnlockDate());
}

bool PlaneEtcInfo::IsAfterUnlockDate() const {
    return TimeManager::InstAC()->ClientTrustyNowTimeUnix() > UnlockDateTime;
}
