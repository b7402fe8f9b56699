#pragma once

#include "game/battle/pilots/tactics/AIMs_near.h"

/// Flies towards the target, and then away to a side.
class AIMs_near_leftSpiral : public AIMs_near {
public:
    AIMs_near_leftSpiral() : AIMs_near(3, 5) {}

protected:
    void doStepOne(AIEntity* entity) override;
    void doStepTwo(AIEntity* entity) override;
};

class AIMs_near_rightSpiral : public AIMs_near_leftSpiral {};
