#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneCameraPosData.h"

/// Knows where the camera is behind the player's plane.
class PlaneCameraPosMgr : public DataMgrSingleton<PlaneCameraPosMgr> {
public:
    engine::Vector3 GetPlaneCameraPos(const engine::Text& planeCode) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PlaneCameraPosData> _planeCameraPosData;
};
