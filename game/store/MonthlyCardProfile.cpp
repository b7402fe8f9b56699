/*
 * Works out from four stored values whether the monthly card runs, whether today's reward is open
 * and how many are left. Days are counted on the player's clock.
 */
#include "game/store/MonthlyCardProfile.h"

#include <algorithm>
#include <cmath>

#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace {

constexpr double Day = 86400;
constexpr int Days = 30;

double DayOf(double time, double zone) { return std::floor((time + zone) / Day); }
int WholeDays(double seconds) { return static_cast<int>(seconds / Day); }

}  // namespace

void MonthlyCardProfile::LoadProfile(const Text& record) { *this = ReadRecord(record, *this); }

CardStatus MonthlyCardProfile::Statu() const {
    return StatusAt(TimeManager::InstAC()->ServerTimestamp(), UserProfile::Inst()->Zoom());
}

int MonthlyCardProfile::RemainingTimes() const {
    return RewardsLeftAt(TimeManager::InstAC()->ServerTimestamp());
}

/// Another time zone on the device makes a new day, but no more rewards than days since the purchase.
CardStatus MonthlyCardProfile::StatusAt(double now, double zone) const {
    if (_end < now) return CardStatus::CanBuy;
    const double today = DayOf(now, zone);
    // On the day of purchase one reward is allowed: 0 > 0 is false, but 1 > 0 is true.
    const bool isReceived = DayOf(_lastReward, zone) == today || _rewards > today - DayOf(_start, zone);
    return isReceived ? CardStatus::AlreadyReceived : CardStatus::CanReceive;
}

int MonthlyCardProfile::RewardsLeftAt(double now) const {
    const int left = std::min(WholeDays(_end - _lastReward), WholeDays(_end - now) + 1);
    return _end < now ? 0 : std::clamp(left, 0, WholeDays(_end - _start) + 1);
}

void MonthlyCardProfile::Prolong(double now, double zone) {
    if (_end < now) _start = now, _rewards = 0;
    // At 1577872800 in zone 0, yesterday ended at 1577836799, and 30 days later is 1580428799. A
    // running card is prolonged from its own end.
    const double yesterdaysEnd = DayOf(now, zone) * Day - 1 - zone;
    _end = std::max(_end, yesterdaysEnd) + Days * Day;
}

void MonthlyCardProfile::Correct(const ClockChange& clock) {
    // The end goes first, because the card's length needs the _start that is not yet corrected.
    clock.CorrectEnd(_end, _end - _start);
    clock.Correct(_start);
    clock.Correct(_lastReward);
}

void MonthlyCardProfile::CountReward(double now) {
    _lastReward = now;
    ++_rewards;
}
