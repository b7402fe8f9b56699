/*
 * Finds a plane's rudder angles by the name of its model. The pointer handed out leads into the
 * loaded asset, so the caller doesn't own it.
 */
#include "game/battle/flight/effects/PlaneRudderAngleDataMgr.h"

#include "game/common/DataAsset.h"

void PlaneRudderAngleDataMgr::LoadConfig() {
    _rudderAngleData = FindDataAsset<RudderAngleData>("RudderAngleData");
}

const RudderAngle* PlaneRudderAngleDataMgr::GetRudderAngle(const engine::Text& templateName) const {
    const auto found = _rudderAngleData->RudderAngles.find(templateName);
    return found == _rudderAngleData->RudderAngles.end() ? nullptr : &found->second;
}
