#pragma once

#include "game/battle/pilots/AIPlaneAttrData.h"
#include "game/config/DataMgrSingleton.h"

/// The planes of the computer's pilots.
class AIPlaneAttrMgr : public DataMgrSingleton<AIPlaneAttrMgr> {
public:
    /// The first grade's for one that the table lacks.
    const AIPlaneAttr& GetAttr(int id) const;
    /// What a plane's nature makes of the attribute; 1 when it changes nothing.
    float GetExtraAttrScale(PlaneNature nature, PlaneAttrType type) const;
    int GetAIPlaneGold(int aiID) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<AIPlaneAttrData> _attrData;
};
