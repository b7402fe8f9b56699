/*
 * Keeps two clocks that share the displayed time: Tick counts the game's seconds against a limit,
 * TickRound counts a round down in real seconds. Changes to the limit go through Restart, which
 * replaces the running Tick.
 */
#include "game/battle/missions/FightTimeMgr.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/flight/EnterAnimMgr.h"

using namespace engine;

namespace {

constexpr const char* Ticking = "Timing_Ienum";

}  // namespace

void FightTimeMgr::Timing(float limitTime) {
    _overtimeIndex = 0;
    _timing = true;
    _limitTime = limitTime;
    _gameTime = 0;
    Restart();
}

void FightTimeMgr::ReTiming(float limitTime) {
    if (!_timing) return;
    // The limit is measured from the clock's start: 30 seconds given after 100 make it 130.
    _limitTime = _gameTime + limitTime;
    Restart();
}

void FightTimeMgr::Overtime(float extraTime) {
    ++_overtimeIndex;
    ReTiming(extraTime);
}

void FightTimeMgr::Restart() {
    CalcDisplayTime();
    // A second Tick beside the old one would count each second twice.
    StopRoutines(Ticking);
    StartRoutine(Tick(), Ticking);
}

/// The clock waits while the plane's entrance is shown.
Routine FightTimeMgr::Tick() {
    while (_timing) {
        if (!EnterAnimMgr::IsPlayingNow()) ++_gameTime;
        CalcDisplayTime();
        co_await Seconds(1);
    }
}

void FightTimeMgr::CalcDisplayTime() {
    _displayTime = std::max(IsCountDown() ? _limitTime - _gameTime : _gameTime, 0.0f);
}

void FightTimeMgr::SetPvpBeginTime(double photonTime, int gameTime, bool needRestartTiming) {
    Log::Info("SetPvpBeginTime " + std::to_string(photonTime));
    const double now = Time::SinceStart();
    int left = gameTime;
    // A later round loses its delay: begun at 100 with 60 seconds, the next call at 170 is 10 late
    // and leaves 50. At least 1 stays, so gameTime must not be below 1.
    if (_pvpBeginGameTime > 0)
        left = std::clamp(gameTime - static_cast<int>(now - _pvpBeginGameTime - _roundTime), 1, gameTime);
    else
        _pvpBeginGameTime = now;
    _roundTime = left;
    _displayTime = static_cast<float>(left);
    if (needRestartTiming) StartRoutine(TickRound());
}

Routine FightTimeMgr::TickRound() {
    while (_displayTime > 0) {
        co_await RealSeconds(1);
        _displayTime = std::max(_displayTime - 1, 0.0f);
    }
}
