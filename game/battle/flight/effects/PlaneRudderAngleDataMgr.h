#pragma once

#include "game/battle/flight/effects/RudderAngleData.h"
#include "game/config/DataMgrSingleton.h"

/// How the planes' rudders turn.
class PlaneRudderAngleDataMgr : public DataMgrSingleton<PlaneRudderAngleDataMgr> {
public:
    /// None when nothing is known of the model.
    const RudderAngle* GetRudderAngle(const engine::Text& templateName) const;
    bool speedDownEffect() const { return _rudderAngleData->EnableSpeedDownEffect; }

protected:
    void LoadConfig() override;

private:
    engine::Ref<RudderAngleData> _rudderAngleData;
};
