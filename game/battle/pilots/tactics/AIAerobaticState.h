#pragma once

#include "game/battle/pilots/State.h"
#include "game/battle/pilots/tactics/AIAerobaticCmd.h"

/// Watches for missiles that are after the plane, and evades them. Nothing else happens meanwhile.
class AIAerobaticState : public State {
public:
    void AIEnter(AIEntity*) override {}
    void AIExit(AIEntity*) override {}

    static void StartAerobaticMove(AIEntity* entity, AIAerobaticType command);
};

/// Ordinary pilots: some time after the warning they do anything, or nothing.
class AIAerobaticStateGeneral : public AIAerobaticState {
public:
    bool AIExcute(AIEntity* entity) override;
    static AIAerobaticType ChooseAerobaticCmd();
};

/// Those who fly like players: they wait until the missile is near, and roll away from it.
class AIAerobaticStateRobot : public AIAerobaticState {
public:
    bool AIExcute(AIEntity* entity) override;

private:
    static void JudgeMissileFire(AIEntity* entity);
    static void StartAerobatic(AIEntity* entity);
};
