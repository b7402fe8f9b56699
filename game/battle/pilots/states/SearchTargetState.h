#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/pilots/states/HeadOnTurn.h"

/// Follows the target, and attacks it when it is in sight. The pilot gives up after a short time.
class SearchTargetState : public State {
public:
    void AIEnter(AIEntity* entity) override;
    bool AIExcute(AIEntity* entity) override;
    void AIExit(AIEntity* entity) override;

    /// How long a pilot waits before his first attack. It is never as long as for the pilot before him.
    static float GetRandomFirstSearchWaitTime();

private:
    static void Attack(AIEntity* entity);
    static void RotateTowardSearchTarget(AIEntity* entity);
    static float GetRotateSpeed(const AIEntity* entity);

    bool _isFirstEnterSearch = true;
    float _firstSearchWaitTime = 0;
    HeadOnTurn _headOnTurn;
};
