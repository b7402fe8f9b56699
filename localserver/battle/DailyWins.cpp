/*
 * Keeps the number of wins beside the day of the last one, so that a count from another day is
 * recognised as stale.
 */
#include "localserver/battle/DailyWins.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr const char *Counter = "DWPvp", *Day = "day";

}  // namespace

Text DailyWins::Today() const { return _player.DayAt(static_cast<double>(Time::UtcMilliseconds())); }

int DailyWins::Won() const { return _player.Counted(Counter); }

void DailyWins::Renew() {
    if (Won() > 0 && _player.BattleRecord()[Day] != Today()) _player.Note(Counter, 0);
}

void DailyWins::Count() {
    // An old day's count must go before this win is added.
    Renew();
    _player.Count(Counter, 1);
    _player.Note(Day, Today());
}
