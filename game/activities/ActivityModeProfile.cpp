#include "game/activities/ActivityModeProfile.h"

#include "game/common/DataUtil.h"
#include "game/player/TimeManager.h"

using namespace engine;

void ActivityModeProfile::LoadProfile(const Text& json) {
    const Json events = DataUtil::ParseRecord(json);
    _lastWeekFirstDay = DataUtil::TryGetString(events["week"], "day", "");
    _randomSeed = DataUtil::TryGetInt(events["week"], "seed", -1);
}

bool ActivityModeProfile::IsUpdatedThisWeek() const {
    const DateTime monday = TimeManager::GetWeekFirstDay(TimeManager::InstAC()->ClientTrustyNowTime());
    return monday.ToText("yyyy-MM-dd") == _lastWeekFirstDay;
}
