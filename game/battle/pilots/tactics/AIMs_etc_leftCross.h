#pragma once

#include "game/battle/pilots/tactics/AIMoveStateBeta.h"

/// Overtakes the target on one side, and cuts across its way.
class AIMs_etc_leftCross : public AIMoveStateBeta {
public:
    AIMs_etc_leftCross() : AIMs_etc_leftCross(-1) {}

    void AIEnter(AIEntity* entity) override;

protected:
    explicit AIMs_etc_leftCross(float side) : _side(side) {}

    void Fly(AIEntity* entity) override;

private:
    void Overtake(AIEntity* entity);
    void CutAcross(AIEntity* entity);

    float _side;  // 1 for the right
    bool _isAcross = false;
    float _stageSustain = 0;
};

class AIMs_etc_rightCross : public AIMs_etc_leftCross {
public:
    AIMs_etc_rightCross() : AIMs_etc_leftCross(1) {}
};
