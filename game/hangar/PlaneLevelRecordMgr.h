#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The levels of the player's planes.
class PlaneLevelRecordMgr : public PlayerRecord<PlaneLevelRecordMgr> {
public:
    /// {"C01": 3}. A level that is no whole number is an error; those before it are kept.
    void LoadPlaneLevel(const engine::Text& json);

    /// From 1 to the highest one of its category.
    int GetPlaneLevel(const engine::Text& planeCode) const;
    bool IsLevelFull(const engine::Text& planeCode) const;

    /// How many of the next level's blueprints he has, from 0 to 1.
    float GetUpgradeBlueprintProgress(const engine::Text& planeCode) const;
    /// The level for which he has blueprints.
    int GetPlaneUpgradeToLevelWithOwnedBp(const engine::Text& planeCode) const;
    /// Of his planes, those with enough blueprints for their next level.
    int GetCanUpgradePlaneNum() const;

    /// One level up, which also brings experience. The price has been paid.
    void UpgradePlane(const engine::Text& planeCode);

private:
    StringIntDictionary _levelDic;
};
