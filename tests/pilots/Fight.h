#pragma once

#include "game/battle/net/RoomTable.h"
#include "tests/pilots/Battlefield.h"

/// The results of a pilot in his fights.
struct Success {
    int wins = 0;
    double seconds = 0;  // the duration of his victories
    // The shortest time from a first hit to a victory.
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

    /// Both pilots have this grade. The first one begins in the west, or in the east when swapped.
    Fight(Battlefield& field, First first, int grade, bool isSwapped);
    /// Runs the fight. The results of the first and the second pilot.
    std::pair<Success, Success> Run(float frameTime);

private:
    struct Side {
        engine::Ref<AIPlaneAction> plane;
        int actorNr;
        Success success;
        double firstHit = -1;  // when he has hit the other one first
        int missileHits = 0;
    };
    Side Enter(int grade, Camp camp, bool isWest);
    void OnHit(const RoomTable& table);
    static void Count(Side& side);

    Battlefield& _field;
    Side _first;
    Side _second;
    double _time = 0;
    bool _isOver = false;
};
