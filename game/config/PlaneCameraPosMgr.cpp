/*
 * Looks up camera positions by plane code in the asset that LoadConfig fetches, so loading must
 * come first.
 */
#include "game/config/PlaneCameraPosMgr.h"

#include "game/common/DataAsset.h"

using namespace engine;

void PlaneCameraPosMgr::LoadConfig() {
    _planeCameraPosData = FindDataAsset<PlaneCameraPosData>("PlaneCameraPosData");
}

Vector3 PlaneCameraPosMgr::GetPlaneCameraPos(const Text& planeCode) const {
    const StringVector3Dictionary& positions = _planeCameraPosData->Data;
    if (const auto found = positions.find(planeCode); found != positions.end()) return found->second;
    // A missing entry is only a warning, because the default position serves instead.
    Log::Warning(planeCode + " 飞机相机位置数据未配置");
    return _planeCameraPosData->DefaultPosition;
}
