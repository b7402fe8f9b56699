/*
 * Reads one set of flight values from JSON and spreads it over the plane's own parameters, the
 * input limits, the camera and the model's mounting.
 */
#include "game/battle/flight/FlyControllerParam.h"

#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/config/JsonParams.h"
#include "game/config/PlaneCameraPosMgr.h"
#include "game/scripts/LuaEnvManager.h"

void FlyControllerParam::LoadConfig() { ReadJsonParams("flycontrolparam", &_params); }

// Needs an order whose references AwakeExecuteOrder has filled.
void FlyControllerParam::UpdateParams(PlayerControl5* playControl, float rotateSpeed) const {
    *playControl->GetFlyCtrParams() = _params;
    playControl->maxFighterAngle = _params.maxAngleZ;
    // This limit both clamps the tilt and divides it in FlyControl, so a full tilt stays a push of
    // 1.
    FlightAcceleration::SetMaxAcceleration(_params._maxRadiusGap);
    CameraManager::NormalFieldView = _params.fieldOfView;
    const ExecuteOrder* order = playControl->executeOrder;
    order->ModelMaster()->SetLocalAngles(_params.modelRotation);
    order->zoomCameraCombine->DefaultLocalPosition =
        PlaneCameraPosMgr::Inst()->GetPlaneCameraPos(order->playerPlaneAction->PlaneCode);
    // Has to stay last, as the assignments above would overwrite what the script sets.
    LuaEnvManager::Inst()->FuncMgr().RefreshFlyParamWithFormula(playControl, playControl->flyControl,
                                                                rotateSpeed);
}
