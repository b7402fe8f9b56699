/*
 * Works on a copy of the player's reputation, which has to be set again after each change to reach
 * his record.
 */
#include "localserver/battle/Reputation.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"

void Reputation::Change(int points, double seconds) {
    Restore(seconds);
    // Restore does not move DeliverTime while the value is full. Without this line the time spent
    // at full would bring points back at once.
    if (_profile.ReputationValue == ReputationProfile::Full) _profile.DeliverTime = static_cast<int>(seconds);
    _profile.AddReputationValue(points);
    _player.Set(_profile);
}

void Reputation::Restore(double seconds) {
    const int steps = (static_cast<int>(seconds) - _profile.DeliverTime) / ReputationProfile::TwoHours;
    if (steps < 1 || _profile.ReputationValue == ReputationProfile::Full) return;
    _profile.DeliverTime += steps * ReputationProfile::TwoHours;
    _profile.AddReputationValue(steps * CfgDataCollection::GetMiscCfgData().RecoveryReputationValue);
    _player.Set(_profile);
}

bool Reputation::Forgives(double seconds) {
    constexpr int Hour = 3600, InARow = 3;
    const int now = static_cast<int>(seconds);
    // After a long pause, at 36000, the calls yield 28800, 32400 and 36000; the fourth yields
    // 39600 and is refused.
    const int next = std::max(_profile.ForgivenTime, now - InARow * Hour) + Hour;
    if (next > now) return false;
    _profile.ForgivenTime = next;
    _player.Set(_profile);
    return true;
}
