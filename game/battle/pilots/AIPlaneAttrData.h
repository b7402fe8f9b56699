#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneEtcInfo.h"

/// What the planes of one grade of computer pilots are like.
struct AIPlaneAttr {
    int AiID = 0;                             // the grade
    std::vector<engine::Text> PlaneCodeList;  // each pilot flies one of these
    int MissileID = 1;
    int CannonID = 1;
    PlaneAttrTypeFloatDictionary AttrVal;
    /// Whether agility, armour and damage also depend on the plane's nature.
    bool UseExtraAttrScale = false;

    /// 0 for an attribute that has no value here.
    float GetAttrValueOrDefault(PlaneAttrType type) const;
    /// One of the list, drawn by chance.
    engine::Text GetPlaneCode() const;
};

/// The planes of the computer's pilots, by grade: AIPlaneAttrData.asset. AiWaveUnit says who has which grade.
class AIPlaneAttrData : public engine::Asset {
public:
    std::vector<AIPlaneAttr> AttrData;
    engine::OrderedMap<PlaneNature, PlaneAttrTypeFloatDictionary> ExtraAttrData;
    IntIntDictionary PlaneGoldData;  // what the player gets for shooting one down
};
