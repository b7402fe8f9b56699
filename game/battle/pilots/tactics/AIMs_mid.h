#pragma once

#include "game/battle/pilots/tactics/AIMoveStateGen.h"

/// Manoeuvres at a middle distance. A pilot who was on one side of his target goes to the other, and stays
/// there for a while.
class AIMs_mid : public AIMoveStateGen {
public:
    void AIEnter(AIEntity* entity) override;

protected:
    void Fly(AIEntity* entity) override;

private:
    void ResetIgnoreStateList(AIEntity* entity) const;
};
