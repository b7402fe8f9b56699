#pragma once

#include "engine/core/PerRun.h"
#include "game/boot/LoadingLevel.h"

/// The loading scene: all ways into a battle and out of it lead through it. The scene that it loads ends it.
class Level3 : public LoadingLevel {
public:
    /// The hangar "Level2_3D", or the battle "Level4".
    static const engine::Text& NextLevel() { return *_nextLevel; }
    static void SetNextLevel(const engine::Text& name) { *_nextLevel = name; }

    void Start() override;

private:
    engine::Routine DoLoadBattlefield();
    engine::Routine DoFromBattlefieldToHangar();
    /// Moves the bar as time goes by.
    engine::Routine FillUntil(std::function<bool()> isDone);
    void ExitGuideIfNotLearnFight();

    inline static engine::PerRun<engine::Text> _nextLevel;
};
