#pragma once

#include "game/activities/ActivityModeProfile.h"
#include "localserver/Player.h"

/// A player's runs in the battle events that he pays to join: the challenges and the weekly cups. Events have
/// the names of their GameMode or ActMode, times are in seconds. What he may not do is an error.
class PaidEvents {
public:
    explicit PaidEvents(Player& player) : _player(player), _events(player.Get<ActivityModeProfile>()) {}

    void Join(const engine::Text& eventName, double seconds);
    /// None when he has not joined, or has had his chest. Whoever changes it has to Keep it.
    PaidEventRecord* RunIn(const engine::Text& eventName, double seconds);
    void Keep() { _player.Set(_events); }
    /// After a battle of the event; only for who has joined. One that he began at the last moment counts,
    /// too.
    void CountBattle(const engine::Text& eventName, bool isWon, double seconds);
    /// He gets the chest, and may join again.
    void ReceiveChest(const engine::Text& eventName, double seconds);

private:
    PaidEventRecord& RecordOf(const engine::Text& eventName);
    void Count(const engine::Text& eventName, std::string_view counter, int amount = 1);
    engine::DateTime OnHisClock(double seconds) const { return _player.OnHisClock(seconds * 1000); }

    Player& _player;
    ActivityModeProfile _events;
};
