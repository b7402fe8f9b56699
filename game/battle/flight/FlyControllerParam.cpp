#include "game/battle/flight/FlyControllerParam.h"

#include "engine/data/Numbers.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/boot/scripts/LuaEnvManager.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigDataHelper.h"
#include "game/config/PlaneCameraPosMgr.h"

using namespace engine;

namespace {

constexpr const char* Table = "flycontrolparam";

/// The keys of a curve. Those with a missing number are left out.
Curve ReadCurve(const Json& keys) {
    Curve curve;
    for (const Json& key : keys.Items()) {
        const auto number = [&key](const char* name) { return ReadNumber<float>(key[name].ToText()); };
        const auto time = number("time"), value = number("value");
        const auto in = number("inTangent"), out = number("outTangent");
        if (time && value && in && out) curve.AddKey({*time, *value, *in, *out});
    }
    return curve;
}

/// What is no setting of the plane's answer to the stick belongs elsewhere.
void Apply(const Json::Member& entry, FlyCtlParams* params) {
    const SettingInfo* setting = FindSetting(*ClassInfo::Of(*params), entry.name);
    if (!setting || entry.value.Is<Json::List>()) return;
    void* place = static_cast<char*>(StartOf(params)) + setting->offset;
    if (!FromText(*setting->type, place, entry.value.ToText()))
        Log::Warning(Format("{0}: {1} cannot be {2}", Table, entry.name, entry.value.ToText()));
}

}  // namespace

void FlyControllerParam::LoadConfig() {
    _values = Json::ParseObject(ConfigDataHelper::ReadFileContent(Table), Table);
}

void FlyControllerParam::UpdateParams(PlayerControl5* playControl, float rotateSpeed) const {
    const ExecuteOrder* order = playControl->executeOrder;
    FlyCtlParams* params = playControl->GetFlyCtrParams();
    for (const Json::Member& entry : _values.Members()) Apply(entry, params);
    if (_values.Contains("SX")) params->SX = ReadCurve(_values["SX"]);
    playControl->maxFighterAngle = DataUtil::TryGetFloat(_values, "maxAngleZ", playControl->maxFighterAngle);
    CameraManager::NormalFieldView =
        DataUtil::TryGetFloat(_values, "fieldOfView", CameraManager::NormalFieldView);
    order->ModelMaster()->SetLocalAngles(DataUtil::TryGetVector3(_values, "modelRotation", {}));
    order->zoomCameraCombine->DefaultLocalPosition =
        PlaneCameraPosMgr::Inst()->GetPlaneCameraPos(order->playerPlaneAction->PlaneCode);
    LuaEnvManager::Inst()->FuncMgr().RefreshFlyParamWithFormula(playControl, playControl->flyControl,
                                                                rotateSpeed);
}
