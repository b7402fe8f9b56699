#pragma once

#include "game/battle/pilots/tactics/AIMs_near.h"

/// Flees ahead of the target, to one side of its way.
class AIMs_near_leftFlee : public AIMs_near {
public:
    AIMs_near_leftFlee() : AIMs_near_leftFlee(-1) {}

    void AIEnter(AIEntity* entity) override;

protected:
    explicit AIMs_near_leftFlee(float side) : AIMs_near(5, 5), _side(side) {}

    void doStepOne(AIEntity* entity) override;
    void doStepTwo(AIEntity* entity) override;

private:
    float _side;
    float _aside = 0;  // degrees from the way ahead of the target
};

class AIMs_near_rightFlee : public AIMs_near_leftFlee {
public:
    AIMs_near_rightFlee() : AIMs_near_leftFlee(1) {}
};
