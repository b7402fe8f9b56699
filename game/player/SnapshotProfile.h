#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The player's possessions before the latest request, so that pages can show what the answer has changed.
class SnapshotProfile : public PlayerRecord<SnapshotProfile> {
public:
    void TakeSnapshot();
    /// Freezes the snapshot, or releases it. Requests don't change a frozen one.
    void FreeSnapshot(bool freeze) { _isFrozen = freeze; }

    int Gold() const { return _gold; }
    int Diamond() const { return _diamond; }
    int GetBlueprint(const engine::Text& planeCode) const;
    bool IsPlaneOwned(const engine::Text& planeCode) const;

private:
    bool _isFrozen = false;
    int _gold = 0;
    int _diamond = 0;
    StringIntDictionary _blueprints;
    std::vector<engine::Text> _ownedPlanes;
};
