#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneAttrData.h"

/// How strong the planes are before their players improve them.
class PlaneAttrMgr : public DataMgrSingleton<PlaneAttrMgr> {
public:
    /// The value that every plane has.
    float GetBasicAttr(PlaneAttrType type) const;
    /// The ends of the bar on which pages show the attribute.
    Threshold GetAttrRef(PlaneAttrType type) const;
    /// What a plane has in addition to the basic values. An unknown plane has those of C01.
    const PlaneAttrTypeFloatDictionary& GetSpecAttr(const engine::Text& planeCode) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PlaneAttrData> _planeAttrData;
};
