/*
 * Turns plane codes into names of art and places in the hangar. LoadConfig reads the sections of
 * planeCode into dictionaries of texts, and the getters turn these into vectors or numbers only
 * when asked. Lookups are chained: a code leads to an art name, that to a template name, and that
 * to the plane's own missiles. A missing entry falls back to the name that was looked up or to a
 * neutral value.
 */
#include "game/config/PlaneCodeMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"
#include "game/common/DataUtil.h"
#include "game/common/RegexPools.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

// Values are kept as texts, whatever their JSON type. A null value stops the loading with an error
// that names its key.
StringStringDictionary ReadSection(const Json& section, const std::string& name) {
    const auto* entries = section.As<Json::Object>();
    if (!entries) throw Error("table planeCode: " + name + " is no object");
    StringStringDictionary texts;
    for (const auto& [key, value] : *entries) {
        if (value.IsNull()) throw Error("table planeCode: " + name + " has nothing for " + key);
        texts[key] = value.ToText();
    }
    return texts;
}

// Tries the plane's own entry, then the section's "Default", then the origin.
Vector3 FindDisplay(const StringStringDictionary& vectors, const Text& planeCode) {
    return DataUtil::ParseVector3(FindOr(vectors, planeCode, FindOr(vectors, "Default", "0,0,0")));
}

bool IsVariant(const Text& planeCode) { return RegexPools::planeCodeRegex.IsFoundIn(planeCode); }

// Cuts the last two characters from a variant, so C01_B becomes C01, and leaves other codes whole.
Text ProcessPlaneCode(const Text& planeCode) {
    return planeCode.Str().substr(0, planeCode.Size() - (IsVariant(planeCode) ? 2 : 0));
}

}  // namespace

void PlaneCodeMgr::LoadConfig() {
    // The pairs hold references, so assigning to texts in the loop below fills the members
    // themselves.
    const std::pair<std::string, StringStringDictionary&> sections[] = {
        {"planePrefab", _planeTemplateDic},
        {"planeShadow", _planeShadowDic},
        {"planeName", _planeNameDic},
        {"planeDisplayPosition_3D", _planeDisplayPositionDic_3DHangar},
        {"planeDisplayRotation_3D", _planeDisplayRotationDic_3DHangar},
        {"planeDisplayScale", _planeDisplayScaleDic},
        {"planePodPosition", _planePodPositionDic},
        {"planeMissileScale", _planeMissileScaleDic},
        {"planeBlueprint", _planeBlueprintDic},
        {"planeTexture", _planeTextureDic},
        {"BossPlaneNames", _bossPlaneDict},
    };
    const ConfigTable table("planeCode");
    for (const auto& [name, texts] : sections) {
        if (table.Root().Contains(name))
            texts = ReadSection(table.Root()[name], name);
        else
            Log::Error(name + " 数据不存在");
    }
    // Planes are added one by one below, so without this those gone from the file would survive
    // another load.
    _missileTemplateDic.clear();
    for (const auto& [plane, missiles] : table.Root()["missilePrefab"].Members())
        if (missiles.Is<Json::Object>())
            _missileTemplateDic[plane] = ReadSection(missiles, "missilePrefab of " + plane);
}

Text PlaneCodeMgr::GetPlaneName(const Text& planeCode) const {
    return FindOr(_planeNameDic, planeCode, planeCode);
}
Text PlaneCodeMgr::GetBossPlaneName(const Text& unitCode) const {
    // Units that are no listed bosses are named like ordinary planes.
    return FindOr(_bossPlaneDict, unitCode, GetPlaneName(unitCode));
}

Text PlaneCodeMgr::GetPlaneTemplateName(const Text& planeName) const {
    const Text name = ProcessPlaneCode(planeName);
    return FindOr(_planeTemplateDic, name, name);
}
Text PlaneCodeMgr::GetPlaneShadowTexture(const Text& planeName) const {
    const Text name = ProcessPlaneCode(planeName);
    return FindOr(_planeShadowDic, name, name);
}
Text PlaneCodeMgr::GetPlaneTexture(const Text& planeCode) const {
    // Looks up the full code, so a variant can have a picture of its own.
    return FindOr(_planeTextureDic, planeCode, GetPlaneName(planeCode));
}
Text PlaneCodeMgr::GetPlaneBlueprintTexture(const Text& planeCode) const {
    return "BP_" + FindOr(_planeBlueprintDic, planeCode, GetPlaneName(planeCode));
}

Text PlaneCodeMgr::GetMissileTemplateNameWithPlaneCode(const Text& planeCode, const Text& missileName) const {
    // The missile table is keyed by template name, not by plane code. If C01_B is in neither
    // dictionary, its art name is C01_B and its template C01, so the missiles of C01 are searched.
    const Text plane = GetPlaneTemplateName(GetPlaneName(planeCode));
    return FindOr(FindOr(_missileTemplateDic, plane, {}), missileName, missileName);
}

Vector3 PlaneCodeMgr::GetPlaneDisplayPosition_3DHangar(const Text& planeCode) const {
    return FindDisplay(_planeDisplayPositionDic_3DHangar, planeCode);
}
Vector3 PlaneCodeMgr::GetGetPlaneDisplayRotation_3DHangar(const Text& planeCode) const {
    return FindDisplay(_planeDisplayRotationDic_3DHangar, planeCode);
}

float PlaneCodeMgr::GetPlaneDisplayScale(const Text& planeCode) const {
    // The last letter counts the steps from A: C01_B gives 1 and C01_C gives 2.
    const int variant = IsVariant(planeCode) ? planeCode.Str().back() - 'A' : 0;
    const Text scale = FindOr(_planeDisplayScaleDic, ProcessPlaneCode(planeCode), "1");
    // Variants start from the scale of their plane. With no entry for C01, C01_C gets 2 * 0.02 + 1
    // = 1.04. An unreadable scale counts as 1.
    return static_cast<float>(variant) * 0.02f + ReadNumber<float>(scale).value_or(1);
}

Vector3 PlaneCodeMgr::GetPlanePodPosition(const Text& podName) const {
    return DataUtil::ParseVector3(FindOr(_planePodPositionDic, podName, "0,0,0"));
}
Vector3 PlaneCodeMgr::GetPlaneMissileScale(const Text& missileName) const {
    // The fallback is 1 on each axis, as zeros would make the missile vanish.
    return DataUtil::ParseVector3(FindOr(_planeMissileScaleDic, missileName, "1,1,1"));
}
