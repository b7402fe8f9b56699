#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/hangar/PlaneUpgradeData.h"

/// Knows the prices and effects of planes' levels. A level that the table lacks has a price that nobody can
/// pay.
class PlaneUpgradeDataMgr : public DataMgrSingleton<PlaneUpgradeDataMgr> {
public:
    int GetPlaneMaxLevel(const engine::Text& planeCode) const;
    int GetPlaneMaxLevel(PlaneCategory category) const;

    // For the step from a level to the next one.
    int GetUpgradeBlueprint(const engine::Text& planeCode, int level) const;
    int GetUpgradeBlueprint(PlaneCategory category, int level) const;
    int GetUpragdeGold(const engine::Text& planeCode, int level) const;
    int GetUpragdeGold(const PlaneEtcInfo& info, int level) const;
    /// The experience that the player gets.
    int GetUpragdeExp(const engine::Text& planeCode, int level) const;

    /// How many blueprints of a plane the player can own at its level: none at the highest.
    int GetMaxBlueprint(PlaneCategory category, int level) const;
    /// The sum of the effects of all levels up to this one.
    PlaneAttrTypeFloatDictionary GetAddAttrDic(PlaneCategory category, int level) const;
    float GetTotalAddAttr(PlaneCategory category, PlaneAttrType type, int level) const;

    // The gold for a blueprint that the player can't keep any more, and for one that he gives to a team mate.
    int GetExchageGold(PlaneCategory category) const;
    int GetDonationGold(PlaneCategory category) const;
    /// How much a blueprint counts for the day's donations.
    int GetDonationEqualNum(PlaneCategory category) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PlaneUpgradeData> _planeUpgradeData;
};
