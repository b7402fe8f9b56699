/*
 * Works on a copy of the player's reputation profile and writes it back after a change. Points
 * return in steps of TwoHours, counted from DeliverTime, until the value is full.
 */
#include "localserver/Reputation.h"

#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"

using namespace engine;

Reputation::Reputation(Player& player) : _player(player) {
    _profile.LoadProfile(player["Reputation"].Write());
}

void Reputation::Change(int points, double seconds) {
    Restore(seconds);
    // A full value has nothing to restore, so its DeliverTime may be long ago. The count starts
    // now; otherwise the next Restore would give the points back at once.
    if (_profile.ReputationValue == ReputationProfile::Full) _profile.DeliverTime = static_cast<int>(seconds);
    _profile.AddReputationValue(points);
    Keep();
}

void Reputation::Restore(double seconds) {
    const int steps = (static_cast<int>(seconds) - _profile.DeliverTime) / ReputationProfile::TwoHours;
    if (steps < 1 || _profile.ReputationValue == ReputationProfile::Full) return;
    // Moves on by whole steps only. After two and a half steps it gives points for two, and the
    // half counts towards the next.
    _profile.DeliverTime += steps * ReputationProfile::TwoHours;
    _profile.AddReputationValue(steps * CfgDataCollection::GetMiscCfgData().RecoveryReputationValue);
    Keep();
}

void Reputation::Keep() {
    _player.Set("Reputation", Json::ParseObject(_profile.RestoreProfile().Str(), "Reputation"));
}
