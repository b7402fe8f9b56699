#pragma once

#include "tests/pilots/Battlefield.h"

/// What a pilot has made of his duels.
struct Score {
    double behind = 0;   // seconds on the other's tail
    double inSight = 0;  // of those, with the other before his cannon
    double longest = 0;  // without a break, in each duel
    int bullets = 0;
    int missiles = 0;

    void Add(const Score& other);
};

/// Two pilots who fight for some time. Nobody is hurt.
class Duel {
public:
    static constexpr double Seconds = 120;

    /// The first one begins in the west.
    Duel(Battlefield& field, int firstGrade, int secondGrade);
    std::pair<Score, Score> Fight();

private:
    struct Side {
        AIPlaneAction* plane;
        Score score;
        double stretch = 0;  // so long has he been behind now
    };
    static void Judge(Side& own, const Side& other);

    Battlefield& _field;
    Side _first;
    Side _second;
};
