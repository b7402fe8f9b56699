/*
 * Answers questions about the computer's planes from one asset. Gaps in the data get a neutral
 * answer: the first grade for an unknown one, a factor of 1, or 0 for gold and attributes.
 */
#include "game/battle/pilots/AIPlaneAttrMgr.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "engine/maths/Random.h"
#include "game/common/DataAsset.h"

using namespace engine;

float AIPlaneAttr::GetAttrValueOrDefault(PlaneAttrType type) const { return FindOr(AttrVal, type, 0); }

Text AIPlaneAttr::GetPlaneCode() const {
    // Three codes give index 0, 1 or 2. The list must not be empty, as at() throws then.
    return PlaneCodeList.at(Random::Shared().Range(0, static_cast<int>(PlaneCodeList.size())));
}

void AIPlaneAttrMgr::LoadConfig() {
    _attrData = FindDataAsset<AIPlaneAttrData>("AIPlaneAttrData");
    // Keeps front() in GetAttr valid when the table is empty.
    if (_attrData->AttrData.empty()) _attrData->AttrData.emplace_back();  // stands in for missing grades
}

const AIPlaneAttr& AIPlaneAttrMgr::GetAttr(int id) const {
    const auto& grades = _attrData->AttrData;
    const auto found = std::ranges::find(grades, id, &AIPlaneAttr::AiID);
    return found != grades.end() ? *found : grades.front();
}

float AIPlaneAttrMgr::GetExtraAttrScale(PlaneNature nature, PlaneAttrType type) const {
    const auto found = _attrData->ExtraAttrData.find(nature);
    // Falls back twice: for a nature without a table, and for an attribute that its table lacks.
    return found != _attrData->ExtraAttrData.end() ? FindOr(found->second, type, 1) : 1;
}

int AIPlaneAttrMgr::GetAIPlaneGold(int aiID) const { return FindOr(_attrData->PlaneGoldData, aiID, 0); }
