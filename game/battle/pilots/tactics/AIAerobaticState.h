#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIAerobaticCmd.h"

/// Watches for missiles that follow the plane, and evades them. The pilot does nothing else meanwhile.
class AIAerobaticState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity* entity) final;
    void AIExit(AIEntity*) override {}

    static void StartAerobaticMove(AIEntity* entity, AIAerobaticType command);

protected:
    /// Flies a frame of a manoeuvre that has begun.
    virtual void DoAerobaticMove(AIEntity* entity);
    /// Decides whether to begin a manoeuvre.
    virtual void JudgeMissileFire(AIEntity* entity) = 0;
    /// Whether the pilot noticed more than so many seconds ago that a missile follows him.
    static bool IsAware(AIEntity* entity, float seconds);
};

/// How ordinary pilots evade: with any manoeuvre, or not at all.
class AIAerobaticStateGeneral : public AIAerobaticState {
public:
    static AIAerobaticType ChooseAerobaticCmd();

protected:
    void JudgeMissileFire(AIEntity* entity) override;
};

/// How pilots evade who fly like players: they wait until the missile is near, and roll away from it. They go
/// on aiming.
class AIAerobaticStateRobot : public AIAerobaticState {
protected:
    void DoAerobaticMove(AIEntity* entity) override;
    void JudgeMissileFire(AIEntity* entity) override;
};
