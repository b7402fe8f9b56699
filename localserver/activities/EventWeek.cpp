#include "localserver/activities/EventWeek.h"

#include "engine/scene/Time.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/player/TimeManager.h"

using namespace engine;

void EventWeek::Renew(Player& player) {
    const DateTime monday =
        TimeManager::GetWeekFirstDay(player.OnHisClock(static_cast<double>(Time::UtcMilliseconds())));
    const Text day = monday.ToText("yyyy-MM-dd");
    auto events = player.Get<ActivityModeProfile>();
    if (events.LastWeekFirstDay() == day) return;
    const int seed = static_cast<int>(TimeManager::GetUnixTimeStamp(monday) / 7 / 86400);
    events.BeginWeek(day, seed);
    player.Set(events);
}
