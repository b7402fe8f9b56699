#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/common/Singleton.h"

/// The materials that the player owns.
class RawMatRecordMgr : public Singleton<RawMatRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
    int GetRawMatNum(CostType type) { return _amounts[type]; }
    void SetRawMatNum(CostType type, int num) { _amounts[type] = num; }

private:
    engine::OrderedMap<CostType, int> _amounts;
};
