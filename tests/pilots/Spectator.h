#pragma once

#include <optional>

#include "tests/pilots/Versus.h"

/// A player who loses all his planes early in a battle of teams. He watches how his side fights on, or goes
/// home: both must lead to the same results.
class Spectator : public Versus {
public:
    explicit Spectator(int level) : Versus(level, 100) {}

    /// How a battle ends for his side: 1, 0 or -1, and after how many seconds.
    struct Ending {
        int outcome = 0;
        double seconds = 0;
    };
    /// His planes crash once he has fought for so many seconds. None when the battle was over before he was
    /// out.
    std::optional<Ending> Fight(GameMode mode, double seconds, bool goesHome);

private:
    static void Crash();
    int Watch();
    int HearAtHome();
};
