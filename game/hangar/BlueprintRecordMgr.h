#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The player's blueprints. New levels of a plane take its own.
class BlueprintRecordMgr : public PlayerRecord<BlueprintRecordMgr> {
public:
    /// {"C01": 3}. An amount that is no whole number is logged; those before it are kept.
    void LoadRecord(const engine::Text& json);

    int GetOwnBlueprint(const engine::Text& planeCode) const;
    /// False, and nothing changes, when he has too few.
    bool SubBlueprint(const engine::Text& planeCode, int amount);
    /// Writes how many he has of each plane.
    void BackupBlueprint(StringIntDictionary& blueprints) const;

    /// Whether he may ask his team for blueprints of a plane. If not, the reason is 3: his league does not
    /// allow it, 4: he needs no more of them, 5: the plane is not his, or 0: there is no such plane.
    bool CanRequestOnPlane(const engine::Text& planeCode, int& reason) const;

private:
    StringIntDictionary _dataDic;
};
