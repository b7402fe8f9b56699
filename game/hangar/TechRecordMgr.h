#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// How far the player has developed each plane. Nothing can be developed yet.
class TechRecordMgr : public Singleton<TechRecordMgr> {
public:
    /// From 0 to 1.
    float CaclTechProgress(const engine::Text& plane) const { return 0; }
};
