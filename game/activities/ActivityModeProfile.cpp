#include "game/activities/ActivityModeProfile.h"

#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/common/DataUtil.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

void ActivityModeProfile::LoadProfile(const Text& json) {
    const Json events = DataUtil::ParseRecord(json);
    _lastWeekFirstDay = DataUtil::TryGetString(events["week"], "day", "");
    _randomSeed = DataUtil::TryGetInt(events["week"], "seed", -1);
    ProfileMgr::GM_DrGhostProfile().LoadProfile(events["DrGhost"]);
    ProfileMgr::GM_ColSatoProfile().LoadProfile(events["ColSato"]);
    ProfileMgr::GM_LtGenVictorProfile().LoadProfile(events["LtGenVictor"]);
    ProfileMgr::LimitedTimeActivityProfile().LoadProfile(events);
    ProfileMgr::CommonPayActivityProfile().LoadProfile(events);
}

bool ActivityModeProfile::IsUpdatedThisWeek() const {
    const DateTime monday = TimeManager::GetWeekFirstDay(TimeManager::InstAC()->ClientTrustyNowTime());
    return monday.ToText("yyyy-MM-dd") == _lastWeekFirstDay;
}
