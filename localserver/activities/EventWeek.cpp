/*
 * Repairs officer periods first, then begins a new week if the Monday on the player's clock
 * differs from the stored one.
 */
#include "localserver/activities/EventWeek.h"

#include "engine/scene/Time.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/player/TimeManager.h"

using namespace engine;

void EventWeek::Renew(Player& player) {
    const DateTime now = player.OnHisClock(static_cast<double>(Time::UtcMilliseconds()));
    const DateTime monday = TimeManager::GetWeekFirstDay(now);
    const Text day = monday.ToText("yyyy-MM-dd");
    auto events = player.Get<ActivityModeProfile>();
    // Who has left a period that is still his had only met a wrong date.
    for (const GameMode officer : {GameMode::ColSato, GameMode::LtGenVictor})
        if (FindOfficer(events, officer)->Return(now)) player.Set(events);
    if (events.LastWeekFirstDay() == day) return;
    // Counts whole weeks since 1970, so time zones don't matter: the Monday on day 11 gives 11 / 7
    // = 1, the next one 2.
    const int seed = static_cast<int>(TimeManager::GetUnixTimeStamp(monday) / 7 / 86400);
    events.BeginWeek(day, seed);
    player.Set(events);
}
