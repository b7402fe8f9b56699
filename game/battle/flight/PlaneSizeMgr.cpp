/*
 * Looks up a plane's size by going from its code to its name and on to its template's name, which
 * is the key in the planeSize table.
 */
#include "game/battle/flight/PlaneSizeMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigDataHelper.h"
#include "game/config/PlaneCodeMgr.h"

using namespace engine;

void PlaneSizeMgr::LoadConfig() {
    constexpr const char* Table = "planeSize";
    const Json table = Json::ParseObject(ConfigDataHelper::ReadFileContent(Table), Table);
    _sizes.clear();
    for (const auto& [plane, size] : table.Members()) _sizes[plane] = DataUtil::ParseVector3(size.ToText());
}

// A template that the table lacks gets DefaultSize.
Vector3 PlaneSizeMgr::GetSize(const Text& planeCode) const {
    const PlaneCodeMgr* planes = PlaneCodeMgr::Inst();
    return FindOr(_sizes, planes->GetPlaneTemplateName(planes->GetPlaneName(planeCode)), DefaultSize);
}
