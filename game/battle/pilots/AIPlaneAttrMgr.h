#pragma once

#include "game/battle/pilots/AIPlaneAttrData.h"
#include "game/config/DataMgrSingleton.h"

/// Knows the planes of the computer's pilots.
class AIPlaneAttrMgr : public DataMgrSingleton<AIPlaneAttrMgr> {
public:
    /// For a grade that the table lacks, the answer is that of the first one.
    const AIPlaneAttr& GetAttr(int id) const;
    /// By how much a plane's nature multiplies the attribute; 1 when it changes nothing.
    float GetExtraAttrScale(PlaneNature nature, PlaneAttrType type) const;
    int GetAIPlaneGold(int aiID) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<AIPlaneAttrData> _attrData;
};
