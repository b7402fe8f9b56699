#pragma once

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"

/// Knows which scene the player is in, as far as it was told: once he has been in the hangar, the answer
/// stays that.
class LevelManager {
public:
    static void SetCurrentLevel(const engine::Text& sceneName) { *_currentLevel = sceneName; }
    static bool IsInLevel2() { return *_currentLevel == "Level2_3D"; }  // for scripts
    static bool IsInLevel3() { return *_currentLevel == "Level3"; }     // for scripts
    static bool IsInLevel4() { return *_currentLevel == "Level4"; }     // for scripts

private:
    inline static engine::PerRun<engine::Text> _currentLevel;
};
