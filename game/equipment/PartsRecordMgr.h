#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/player/PlayerRecord.h"

/// The player's prototype modules, and the level of their storage.
class PartsRecordMgr : public PlayerRecord<PartsRecordMgr> {
public:
    /// Reads the server's record: {"Level": 1, "P1": 3}.
    void LoadParts(const engine::Text& json);

    int GetPartNum(CostType costType) const;
    /// Sets the number of a module, even when there is no room.
    void SetPartNum(CostType costType, int num) { _parts[costType] = num; }
    /// Adds modules. When there is no room for all of them, the answer is false and nothing changes. For
    /// scripts.
    bool AddPartNum(CostType costType, int num);
    /// Removes modules. False when the player has fewer. For scripts.
    bool SubPartNum(CostType costType, int num);

    int GetRepositoryMaxVolume() const;
    int GetRepositoryCurrentVolume() const;

private:
    engine::OrderedMap<CostType, int> _parts;
    int _repositoryLevel = 0;
};
