#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The levels of the player's planes. All are new yet.
class PlaneLevelRecordMgr : public Singleton<PlaneLevelRecordMgr> {
public:
    void LoadPlaneLevel(const engine::Text& json) {}
    int GetPlaneLevel(const engine::Text& planeCode) const { return 1; }
};
