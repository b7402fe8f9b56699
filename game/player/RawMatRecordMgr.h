#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The materials that the player owns.
class RawMatRecordMgr : public Singleton<RawMatRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
};
