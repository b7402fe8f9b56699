#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Threshold.h"
#include "game/config/PlaneAttrType.h"

/// How strong the planes are: PlaneAttrData.asset.
class PlaneAttrData : public engine::Asset {
public:
    PlaneAttrTypeFloatDictionary BasicAttrData;                // of every plane
    engine::OrderedMap<PlaneAttrType, Threshold> AttrRefData;  // from end to end of its bar
    engine::OrderedMap<engine::Text, PlaneAttrTypeFloatDictionary> SpecAttrData;  // what a plane has beyond
};
