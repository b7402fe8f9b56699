#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/player/PlayerRecord.h"

/// The player's prototype modules, and the storage that they are kept in.
class PartsRecordMgr : public PlayerRecord<PartsRecordMgr> {
public:
    /// As the server writes it: {"Level": 1, "P1": 3}.
    void LoadParts(const engine::Text& json);

    int GetPartNum(CostType costType) const;
    /// Whether there is room or not.
    void SetPartNum(CostType costType, int num) { _parts[costType] = num; }
    /// False when there is no room for all of them, and then nothing changes.
    bool AddPartNum(CostType costType, int num);
    /// False when he has fewer.
    bool SubPartNum(CostType costType, int num);

    int GetRepositoryMaxVolume() const;
    int GetRepositoryCurrentVolume() const;

private:
    engine::OrderedMap<CostType, int> _parts;
    int _repositoryLevel = 0;
};
