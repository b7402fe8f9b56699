#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// What the player had before the latest request, so that pages can tell what the answer has changed.
class SnapshotProfile : public PlayerRecord<SnapshotProfile> {
public:
    void TakeSnapshot();
    /// While it is frozen, requests leave it as it is.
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
