#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The player's technologies, for each of his planes. They are known by their positions in the tree.
class TechRecordMgr : public PlayerRecord<TechRecordMgr> {
public:
    /// Reads a record such as {"C01": {"1": 3}}. A level that is no whole number is an error; the planes
    /// before it are kept.
    void LoadTechnologyRecord(const engine::Text& json);

    /// The level of each position that the player has begun.
    const IntIntDictionary& GetTechRecordDic(const engine::Text& planeCode) const;
    int GetTechLevel(const engine::Text& planeCode, int techPos) const;
    /// Whether the player has begun the position, or completed one before it.
    bool IsTechPosOpen(const engine::Text& planeCode, int techPos) const;

    /// The levels of a complete tree.
    static IntIntDictionary GetFullTech();
    static bool IsFullTech(const IntIntDictionary& levels);
    bool IsFullTech(const engine::Text& planeCode) const { return IsFullTech(GetTechRecordDic(planeCode)); }
    /// How much of a plane's tree is complete, from 0 to 1.
    float CaclTechProgress(const engine::Text& planeCode) const;
    /// Whether the player can pay for any technology without diamonds.
    bool HasTechToUpgradeDirect(const engine::Text& planeCode) const;

    /// Raises a technology by one level, which also brings experience. The caller has collected the price.
    void UpgradeTechnology(const engine::Text& planeCode, int techPos);

private:
    engine::OrderedMap<engine::Text, IntIntDictionary> _dataDic;
};
