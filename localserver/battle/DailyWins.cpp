#include "localserver/battle/DailyWins.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr const char* Counter = "DWPvp";

}  // namespace

Text DailyWins::Today() const { return _player.DayAt(static_cast<double>(Time::UtcMilliseconds())); }

void DailyWins::Renew() {
    const bool hasWon = _player.Number("BattleRecord", Counter, 0) > 0;
    if (hasWon && _player["BattleRecord"]["day"] != Today()) _player.Set("BattleRecord", Counter, 0);
}

void DailyWins::Count() {
    Renew();
    _player.Count(Counter, 1);
    _player.Set("BattleRecord", "day", Today());
}
