#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/pilots/states/HeadOnTurn.h"

/// Goes for the target, and attacks it when it is in sight. He soon gives up.
class SearchTargetState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity* entity) override;

    /// Before his first attack a pilot hesitates: never as long as the one before him.
    static float GetRandomFirstSearchWaitTime();

private:
    static void Attack(AIEntity* entity);
    static void RotateTowardSearchTarget(AIEntity* entity);
    static float GetRotateSpeed(const AIEntity* entity);

    bool _isFirstEnterSearch = true;
    float _firstSearchWaitTime = 0;
    HeadOnTurn _headOnTurn;
};
