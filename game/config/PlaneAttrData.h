#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Threshold.h"
#include "game/config/PlaneAttrType.h"

/// How strong the planes are: PlaneAttrData.asset.
class PlaneAttrData : public engine::Asset {
public:
    PlaneAttrTypeFloatDictionary BasicAttrData;  // values that all planes share
    // The ends of the bar on which pages show the attribute.
    engine::OrderedMap<PlaneAttrType, Threshold> AttrRefData;
    // What each plane has in addition.
    engine::OrderedMap<engine::Text, PlaneAttrTypeFloatDictionary> SpecAttrData;
};
