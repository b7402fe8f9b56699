#pragma once

#include "game/activities/ActivityModeProfile.h"
#include "localserver/player/Player.h"

/// A player's runs in the battle events that he pays to join: the challenges and the weekly cups. Events have
/// the names of their GameMode or ActMode, times are in seconds. Things that he may not do are errors.
class PaidEvents {
public:
    explicit PaidEvents(Player& player) : _player(player), _events(player.Get<ActivityModeProfile>()) {}

    /// The event for which such a battle is fought; absent for other battles.
    static engine::Text NameOf(GameMode mode, ActMode cup);

    void Join(const engine::Text& eventName, double seconds);
    /// The player's run; none when he has not joined, or has received his chest. Call Keep after changing it.
    PaidEventRecord* RunIn(const engine::Text& eventName, double seconds);
    void Keep() { _player.Set(_events); }
    /// Counts a battle of the event, if the player has joined: a victory (1) or a defeat (-1), but no draw.
    /// It counts even if the event ended during it, and a victory also if the run did.
    void CountBattle(const engine::Text& eventName, int outcome, double seconds);
    /// Gives the player the chest. Then he can join again.
    void ReceiveChest(const engine::Text& eventName, double seconds);
    /// Lets runs of periods that are still to come go on now: they were paid while the clock was ahead.
    void Correct(double seconds);

private:
    static bool IsCup(const engine::Text& eventName);
    PaidEventRecord& RecordOf(const engine::Text& eventName);
    void Count(const engine::Text& eventName, std::string_view counter, int amount = 1);
    engine::DateTime OnHisClock(double seconds) const { return _player.OnHisClock(seconds * 1000); }

    Player& _player;
    ActivityModeProfile _events;
};
