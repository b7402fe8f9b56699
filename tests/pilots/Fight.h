#pragma once

#include "game/battle/net/RoomTable.h"
#include "tests/pilots/Battlefield.h"

/// What a pilot has made of his fights.
struct Success {
    int wins = 0;
    double seconds = 0;  // that his victories took
    // From the first hit to the end, in the shortest of them.
    double quickest = std::numeric_limits<double>::infinity();
    int bullets = 0;
    int bulletHits = 0;
    int missiles = 0;
    int evaded = 0;

    void Add(const Success& other);
};

/// Two planes fight until one is lost, or for three minutes.
class Fight : public engine::Shared {
public:
    enum class First { Pilot, Player };

    /// Both are of the grade. The first one begins in the west, or in the east.
    Fight(Battlefield& field, First first, int grade, bool isSwapped);
    /// Of the first and the second one.
    std::pair<Success, Success> Run(float frameTime);

private:
    struct Side {
        engine::Ref<AIPlaneAction> plane;
        int actorNr;
        Success success;
        double firstHit = -1;  // when he hit the other one
        int missileHits = 0;
    };
    Side Enter(int grade, Camp camp, bool isWest);
    void OnHit(const RoomTable& hit);
    static void Count(Side& side);

    Battlefield& _field;
    Side _first;
    Side _second;
    double _time = 0;
    bool _isOver = false;
};
