#pragma once

#include "game/battle/pilots/tactics/AIMoveStateBeta.h"

/// Manoeuvres close to the target, in two steps of fixed duration.
class AIMs_near : public AIMoveStateBeta {
protected:
    AIMs_near(float stepOneSustain, float stepTwoSustain)
        : _stepOneSustain(stepOneSustain), _stepTwoSustain(stepTwoSustain) {}

    void Fly(AIEntity* entity) override;
    virtual void doStepOne(AIEntity* entity) = 0;
    virtual void doStepTwo(AIEntity* entity) = 0;

private:
    float _stepOneSustain;
    float _stepTwoSustain;
};
