#pragma once

#include "game/battle/pilots/tactics/AIMoveStateBeta.h"

/// Turns to the heading from the table, and keeps it for a while.
class AIMoveStateGen : public AIMoveStateBeta {
public:
    void AIEnter(AIEntity* entity) override;

protected:
    void Fly(AIEntity* entity) override;

    /// One of the durations in the table, drawn by chance.
    float GetRandomSustainTime() const;
    float sustainTime = 0;
};

/// Manoeuvres far away from the target.
class AIMs_far : public AIMoveStateGen {};
