#pragma once

#include "engine/core/PerRun.h"
#include "game/boot/LoadingLevel.h"

/// The loading scene: every way into a battle or out of it leads through it. The scene that it loads unloads
/// it.
class Level3 : public LoadingLevel {
public:
    /// The scene to be loaded: the hangar "Level2_3D", or the battle "Level4".
    static const engine::Text& NextLevel() { return *_nextLevel; }
    static void SetNextLevel(const engine::Text& name) { *_nextLevel = name; }

    void Start() override;

private:
    engine::Routine DoLoadBattlefield();
    engine::Routine DoFromBattlefieldToHangar();
    /// Lets the bar run until the condition holds.
    engine::Routine FillUntil(std::function<bool()> isDone);
    void ExitGuideIfNotLearnFight();

    inline static engine::PerRun<engine::Text> _nextLevel;
};
