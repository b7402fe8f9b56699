#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/PlaneUpgradeData.h"

/// What new levels of planes cost and bring. A level that the table lacks costs more than anybody has.
class PlaneUpgradeDataMgr : public DataMgrSingleton<PlaneUpgradeDataMgr> {
public:
    int GetPlaneMaxLevel(const engine::Text& planeCode) const;
    int GetPlaneMaxLevel(PlaneCategory category) const;

    // From a level to the next one.
    int GetUpgradeBlueprint(const engine::Text& planeCode, int level) const;
    int GetUpgradeBlueprint(PlaneCategory category, int level) const;
    int GetUpragdeGold(const engine::Text& planeCode, int level) const;
    int GetUpragdeGold(const PlaneEtcInfo& info, int level) const;
    /// For the player.
    int GetUpragdeExp(const engine::Text& planeCode, int level) const;

    /// How many blueprints of a plane the player can own at its level.
    int GetMaxBlueprint(PlaneCategory category, int level) const;
    /// What a plane has won with all its levels.
    PlaneAttrTypeFloatDictionary GetAddAttrDic(PlaneCategory category, int level) const;
    float GetTotalAddAttr(PlaneCategory category, PlaneAttrType type, int level) const;

    // For a blueprint.
    /// When the player can keep no more of them.
    int GetExchageGold(PlaneCategory category) const;
    int GetDonationGold(PlaneCategory category) const;
    /// How much of a day's donations it is.
    int GetDonationEqualNum(PlaneCategory category) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PlaneUpgradeData> _planeUpgradeData;
};
