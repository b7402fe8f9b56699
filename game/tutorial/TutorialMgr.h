#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

enum class TutorialStage { LearnFight, ChangeName, EnterBattlefield };

/// What the player has been taught. Nothing is taught yet.
class TutorialMgr : public Singleton<TutorialMgr> {
public:
    void LoadRecordData(const engine::Text& json) {}
    bool IsComplete(TutorialStage stage) const { return true; }
};
