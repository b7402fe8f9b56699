#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneEtcInfo.h"

/// The plane of the computer's pilots of one grade.
struct AIPlaneAttr {
    int AiID = 0;                             // the grade
    std::vector<engine::Text> PlaneCodeList;  // each flies one of these
    int MissileID = 1;
    int CannonID = 1;
    PlaneAttrTypeFloatDictionary AttrVal;
    /// Whether agility, armour and damage also depend on the plane's nature.
    bool UseExtraAttrScale = false;

    /// 0 for what it lacks.
    float GetAttrValueOrDefault(PlaneAttrType type) const;
    /// One of the list.
    engine::Text GetPlaneCode() const;
};

/// The planes of the computer's pilots, by grade: AIPlaneAttrData.asset. AiWaveUnit says who has which grade.
class AIPlaneAttrData : public engine::Asset {
public:
    std::vector<AIPlaneAttr> AttrData;
    engine::OrderedMap<PlaneNature, PlaneAttrTypeFloatDictionary> ExtraAttrData;
    IntIntDictionary PlaneGoldData;  // for shooting one down
};
