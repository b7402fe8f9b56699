#pragma once

#include "tests/pilots/Battlefield.h"

/// The results of a pilot in his duels.
struct Score {
    double behind = 0;   // seconds behind the other one
    double inSight = 0;  // of these, with the other one in front of his cannon
    double longest = 0;  // without interruption, in each duel
    int bullets = 0;
    int missiles = 0;

    void Add(const Score& other);
};

/// Two pilots who fight for some time. No plane is ever lost.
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
        double stretch = 0;  // how long he has been behind the other one now
    };
    static void Judge(Side& own, const Side& other);

    Battlefield& _field;
    Side _first;
    Side _second;
};
