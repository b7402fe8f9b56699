#pragma once

#include "engine/core/FindOr.h"
#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/player/PlayerRecord.h"

/// The materials that the player owns: A1 to D3, AX and T1. Features should ask CostHelper, which knows all
/// currencies.
class RawMatRecordMgr : public PlayerRecord<RawMatRecordMgr> {
public:
    /// Reads a record such as {"A1": 5, "AX": 120}. An unknown material, or an amount that is no whole
    /// number, is an error; those before it are kept.
    void LoadRecord(const engine::Text& json);

    int GetRawMatNum(CostType type) const { return engine::FindOr(_amounts, type, 0); }
    void SetRawMatNum(CostType type, int num) { _amounts[type] = num; }

private:
    engine::OrderedMap<CostType, int> _amounts;
};
