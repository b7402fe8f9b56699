#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// How far the player has developed each plane. Its technologies are known by their positions in the tree.
class TechRecordMgr : public PlayerRecord<TechRecordMgr> {
public:
    /// {"C01": {"1": 3}}. What is no whole number is an error; the planes before it are kept.
    void LoadTechnologyRecord(const engine::Text& json);

    /// The level of each position that he has begun.
    const IntIntDictionary& GetTechRecordDic(const engine::Text& planeCode) const;
    int GetTechLevel(const engine::Text& planeCode, int techPos) const;
    /// He has begun it, or completed one before it.
    bool IsTechPosOpen(const engine::Text& planeCode, int techPos) const;

    /// Of a tree that is complete.
    static IntIntDictionary GetFullTech();
    bool IsFullTech(const engine::Text& planeCode) const;
    /// From 0 to 1.
    float CaclTechProgress(const engine::Text& planeCode) const;
    /// Without diamonds.
    bool HasTechToUpgradeDirect(const engine::Text& planeCode) const;

    /// One level up, which also brings experience. The price has been paid.
    void UpgradeTechnology(const engine::Text& planeCode, int techPos);

private:
    engine::OrderedMap<engine::Text, IntIntDictionary> _dataDic;
};
