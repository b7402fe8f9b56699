#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The player's blueprints. He has none yet.
class BlueprintRecordMgr : public Singleton<BlueprintRecordMgr> {
public:
    int GetOwnBlueprint(const engine::Text& planeCode) const { return 0; }
};
