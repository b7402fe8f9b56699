#pragma once

#include <array>

#include "game/battle/pilots/tactics/AIMs_near.h"

/// Flies round a hexagon in which the target may be, and then goes away.
class AIMs_near_leftCircle : public AIMs_near {
public:
    AIMs_near_leftCircle() : AIMs_near_leftCircle(-60) {}

    void AIEnter(AIEntity* entity) override;

protected:
    /// Takes the degrees from one corner to the next, clockwise.
    explicit AIMs_near_leftCircle(float degrees) : AIMs_near(8, 8), _degrees(degrees) {}

    void doStepOne(AIEntity* entity) override;
    void doStepTwo(AIEntity* entity) override;

private:
    void getCirclePoints(const AIEntity* entity);

    float _degrees;
    std::array<engine::Vector3, 6> _nearCirclePoints;  // the first one is where the manoeuvre began
    size_t _next = 1;
    bool _isStepTwoStart = false;
};

class AIMs_near_rightCircle : public AIMs_near_leftCircle {
public:
    AIMs_near_rightCircle() : AIMs_near_leftCircle(60) {}
};
