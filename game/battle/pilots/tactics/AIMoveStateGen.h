#pragma once

#include "game/battle/pilots/tactics/AIMoveStateBeta.h"

/// Turns to the heading that the table says, and keeps it for a while.
class AIMoveStateGen : public AIMoveStateBeta {
public:
    void AIEnter(AIEntity* entity) override;

protected:
    void Fly(AIEntity* entity) override;

    /// One of those in the table.
    float GetRandomSustainTime() const;
    float sustainTime = 0;
};

/// Far away from the target.
class AIMs_far : public AIMoveStateGen {};
