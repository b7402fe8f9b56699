#pragma once

#include "game/battle/flight/effects/RudderAngleData.h"
#include "game/config/DataMgrSingleton.h"

/// Knows how far the rudders of each plane turn.
class PlaneRudderAngleDataMgr : public DataMgrSingleton<PlaneRudderAngleDataMgr> {
public:
    /// None for a model that the table lacks.
    const RudderAngle* GetRudderAngle(const engine::Text& templateName) const;
    bool speedDownEffect() const { return _rudderAngleData->EnableSpeedDownEffect; }

protected:
    void LoadConfig() override;

private:
    engine::Ref<RudderAngleData> _rudderAngleData;
};
