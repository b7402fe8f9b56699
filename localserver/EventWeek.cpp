/*
 * Writes the Monday of the player's week and a seed into his record, unless that week is already
 * there.
 */
#include "localserver/EventWeek.h"

#include "engine/scene/Time.h"
#include "game/player/TimeManager.h"

using namespace engine;

void EventWeek::Renew(Player& player) {
    const DateTime monday =
        TimeManager::GetWeekFirstDay(player.OnHisClock(static_cast<double>(Time::UtcMilliseconds())));
    const Text day = monday.ToText("yyyy-MM-dd");
    if (player["ActivityMode"]["week"]["day"] == day) return;
    // Whole weeks up to that Monday, so the same Monday gives the same seed.
    const int seed = static_cast<int>(TimeManager::GetUnixTimeStamp(monday) / 7 / 86400);
    player.Set("ActivityMode", "week", Json::Object{{"day", day}, {"seed", seed}});
}
