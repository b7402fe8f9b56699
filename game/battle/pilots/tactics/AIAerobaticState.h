#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIAerobaticCmd.h"

/// Watches for missiles that are after the plane, and evades them. The pilot does nothing else meanwhile.
class AIAerobaticState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) final;
    void AIExit(AIEntity*) override {}

    static void StartAerobaticMove(AIEntity* entity, AIAerobaticType command);

protected:
    /// A frame of a manoeuvre that has begun.
    virtual void DoAerobaticMove(AIEntity* entity);
    /// Whether to begin one.
    virtual void JudgeMissileFire(AIEntity* entity) = 0;
    /// A missile was fired at him, and so much time has passed since he noticed.
    static bool IsAware(AIEntity* entity, float seconds);
};

/// Ordinary pilots do anything, or nothing.
class AIAerobaticStateGeneral : public AIAerobaticState {
public:
    static AIAerobaticType ChooseAerobaticCmd();

protected:
    void JudgeMissileFire(AIEntity* entity) override;
};

/// Those who fly like players wait until the missile is near, and roll away from it. They go on aiming.
class AIAerobaticStateRobot : public AIAerobaticState {
protected:
    void DoAerobaticMove(AIEntity* entity) override;
    void JudgeMissileFire(AIEntity* entity) override;
};
