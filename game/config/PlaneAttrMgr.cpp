/*
 * Answers questions about plane attributes from one data asset, which LoadConfig has to fetch
 * first. Attributes without an entry count as 0, or as a default Threshold.
 */
#include "game/config/PlaneAttrMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataAsset.h"

using namespace engine;

void PlaneAttrMgr::LoadConfig() {
    _planeAttrData = FindDataAsset<PlaneAttrData>("PlaneAttrData");
    // The [] adds an empty C01 if the asset has none. GetSpecAttr relies on this, as it uses the
    // result of its second find without checking it.
    _planeAttrData->SpecAttrData["C01"];  // stands in for planes that are missing
}

float PlaneAttrMgr::GetBasicAttr(PlaneAttrType type) const {
    return FindOr(_planeAttrData->BasicAttrData, type, 0);
}

Threshold PlaneAttrMgr::GetAttrRef(PlaneAttrType type) const {
    return FindOr(_planeAttrData->AttrRefData, type, {});
}

const PlaneAttrTypeFloatDictionary& PlaneAttrMgr::GetSpecAttr(const Text& planeCode) const {
    const auto& planes = _planeAttrData->SpecAttrData;
    if (const auto found = planes.find(planeCode); found != planes.end()) return found->second;
    Log::Error(planeCode + " 属性配置错误,尝试使用: C01 ");
    return planes.find("C01")->second;
}
