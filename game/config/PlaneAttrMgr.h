#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneAttrData.h"

/// How strong the planes are before their players improve them.
class PlaneAttrMgr : public DataMgrSingleton<PlaneAttrMgr> {
public:
    /// What every plane has in common.
    float GetBasicAttr(PlaneAttrType type) const;
    /// The ends of its bar.
    Threshold GetAttrRef(PlaneAttrType type) const;
    /// What a plane has beyond that. An unknown plane is as good as C01.
    const PlaneAttrTypeFloatDictionary& GetSpecAttr(const engine::Text& planeCode) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PlaneAttrData> _planeAttrData;
};
