#pragma once

#include <memory>

#include "game/activities/PaidEventRecord.h"
#include "localserver/Player.h"

/// A player's runs in the battle events that he pays to join: the challenges and the weekly cups. Events have
/// the names of their GameMode or ActMode, times are in seconds. What he may not do is an error.
class PaidEvents {
public:
    explicit PaidEvents(Player& player) : _player(player) {}

    void Join(const engine::Text& eventName, double seconds);
    /// None when he has not joined, or has had his chest.
    std::unique_ptr<PaidEventRecord> RunIn(const engine::Text& eventName, double seconds) const;
    /// After a battle of the event; only for who has joined. One that he began at the last moment counts,
    /// too.
    void CountBattle(const engine::Text& eventName, bool isWon, double seconds);
    /// He gets the chest, and may join again.
    void ReceiveChest(const engine::Text& eventName, double seconds);

private:
    std::unique_ptr<PaidEventRecord> RecordOf(const engine::Text& eventName) const;
    void Count(const engine::Text& eventName, std::string_view counter, int amount = 1);
    engine::DateTime OnHisClock(double seconds) const { return _player.OnHisClock(seconds * 1000); }

    Player& _player;
};
