/*
 * Moves a player's sign-in record on to the current week of his own clock, and does nothing while
 * that week lasts.
 */
#include "localserver/operations/SignInWeek.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/OAProfile.h"
#include "game/operations/SignInCfgData.h"
#include "game/player/TimeManager.h"

using namespace engine;

void SignInWeek::Renew(Player& player, double time) {
    const DateTime monday = TimeManager::GetWeekFirstDay(player.OnHisClock(time));
    const Text day = monday.ToText("yyyy-MM-dd");
    auto activities = player.Get<OAProfile>();
    // Dates written as year, month, day sort as text like they do in time. A clock that goes back
    // to an earlier week begins nothing.
    if (activities.SignIn.Week() >= day) return;
    // Mondays in a row give numbers in a row, so the lists take turns: with 4 of them, week 2817
    // gets list 1 and week 2818 list 2.
    const int weeks = static_cast<int>(TimeManager::GetUnixTimeStamp(monday) / 7 / 86400);
    activities.SignIn.BeginWeek(day, weeks % CfgDataCollection::GetSignInRewardCfgData().CountOfSchemes());
    player.Set(activities);
}
