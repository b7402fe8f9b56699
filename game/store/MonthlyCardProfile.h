#pragma once

#include "game/common/RecordFields.h"

enum class CardStatus { CanReceive, AlreadyReceived, CanBuy };

/// The player's monthly card. Until it ends, it brings diamonds once on each day of his own clock. Times are
/// seconds on the server's clock, and `zone` is how far the player's clock is ahead of UTC.
class MonthlyCardProfile {
public:
    static constexpr const char* ProfileKey = "Monthly";

    /// {"PTime": 1577872800, "RTime": 1578009600, "ETime": 1580428799, "Count": 3}
    void Fields(RecordFields& record) {
        record("PTime", _start)("RTime", _lastReward)("ETime", _end)("Count", _rewards);
    }
    /// Takes over what the record names, and keeps the rest.
    void LoadProfile(const engine::Text& record);

    // These are about the present moment.
    CardStatus Statu() const;
    /// How many rewards the player can still collect.
    int RemainingTimes() const;

    CardStatus StatusAt(double now, double zone) const;
    int RewardsLeftAt(double now) const;
    /// Adds 30 days, of which the first is today when no card runs.
    void Prolong(double now, double zone);
    void CountReward(double now);
    /// Lets a card that was bought while the clock was ahead begin and end earlier.
    void Correct(const ClockChange& clock);

private:
    double _start = 0;
    double _lastReward = 0;
    double _end = 0;  // the last second of a day on the player's clock
    int _rewards = 0;
};
