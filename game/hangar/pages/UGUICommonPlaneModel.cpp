/*
 * Fills a plane's list entry from its code alone, replacing all four properties, so an entry can
 * be reused for another plane.
 */
#include "game/hangar/pages/UGUICommonPlaneModel.h"

#include "engine/reflect/TextConversion.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void UGUICommonPlaneModel::Show(const Text& planeCode) {
    const PlaneEtcInfoMgr& planes = *PlaneEtcInfoMgr::Inst();
    // Joins category and nature with two spaces; only the nature goes through LocalizeUtils.
    PlaneInfo = ToText(planes.GetPlaneCategory(planeCode)) + "  " +
                LocalizeUtils::GetPlaneNature(planes.GetPlaneNature(planeCode));
    PlaneIcon = UIDataUtils::GetPlaneTexturePath(planeCode);
    PlaneShortName = LocalizeUtils::GetPlaneShortName(planeCode);
    PlaneName = LocalizeUtils::GetPlaneName(planeCode);
}
