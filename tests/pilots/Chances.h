#pragma once

#include <map>
#include <vector>

#include "game/config/GameMode.h"

/// How a mission mostly ends, by its level and the strength of the player's plane. `pilots chances` measures
/// that, and writes chances.json.
class Chances {
public:
    struct Outlook {
        double power = 0;    // of his plane, as MatchFactorCalc reckons it
        double wins = 0;     // of a hundred battles
        double seconds = 0;  // that each one takes
    };

    /// Reads the file.
    Chances();
    Outlook Of(GameMode mode, int level, double power) const;

private:
    /// From the weakest plane to the strongest that players have at a level. The second one is the usual one.
    using Planes = std::vector<Outlook>;
    static Outlook With(const Planes& planes, double strength);

    std::map<GameMode, std::map<int, Planes>> _measured;
};
