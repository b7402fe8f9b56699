#pragma once

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"

/// The loading scene, through which the game goes from one scene to the next.
class Level3 : public engine::Component {
public:
    /// The scene that it loads.
    static const engine::Text& NextLevel() { return *_nextLevel; }
    static void SetNextLevel(const engine::Text& name) { *_nextLevel = name; }

private:
    inline static engine::PerRun<engine::Text> _nextLevel;
};
