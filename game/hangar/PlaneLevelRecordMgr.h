#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The levels of the player's planes.
class PlaneLevelRecordMgr : public PlayerRecord<PlaneLevelRecordMgr> {
public:
    /// Reads a record such as {"C01": 3}. A level that is no whole number is an error; those before it are
    /// kept.
    void LoadPlaneLevel(const engine::Text& json);

    /// The plane's level, from 1 to the highest one of its category.
    int GetPlaneLevel(const engine::Text& planeCode) const;
    bool IsLevelFull(const engine::Text& planeCode) const;

    /// Which share of the blueprints for the next level the player has, from 0 to 1. For scripts.
    float GetUpgradeBlueprintProgress(const engine::Text& planeCode) const;
    /// The highest level for which the player has blueprints.
    int GetPlaneUpgradeToLevelWithOwnedBp(const engine::Text& planeCode) const;
    /// Whether the player can keep more blueprints, and those he has don't suffice for the highest level.
    bool NeedsBlueprints(const engine::Text& planeCode) const;
    /// How many of the player's planes have enough blueprints for their next level.
    int GetCanUpgradePlaneNum() const;

    /// Raises a plane by one level, which also brings experience. The caller has collected the price.
    void UpgradePlane(const engine::Text& planeCode);

private:
    StringIntDictionary _levelDic;
};
