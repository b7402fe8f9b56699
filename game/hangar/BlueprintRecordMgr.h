#pragma once

#include "game/common/Dictionaries.h"
#include "game/common/Singleton.h"

/// The player's blueprints. He has none yet.
class BlueprintRecordMgr : public Singleton<BlueprintRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
    int GetOwnBlueprint(const engine::Text& planeCode) const { return 0; }
    /// Writes how many he has of each plane.
    void BackupBlueprint(StringIntDictionary& blueprints) const {}
};
