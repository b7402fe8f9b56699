/*
 * Fills the pop-up about one of the player's bases when it is brought in. The name, picture and
 * hint follow from the base's position, the speed and storage from its level.
 */
#include "game/basemap/pages/PopPage_MapResource.h"

#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

namespace {

/// How fast a base produces, as steps in so many hours: "12/1 hours", or "1/2 hours" for slow ones.
Text SpeedOf(int interval) {
    constexpr int Hour = 3600;
    // An interval of 300 seconds gives "12/1", one of 7200 gives "1/2", and exactly 3600 falls to
    // the second form as "1/1".
    const Text speed = interval < Hour ? Format("{0}/1", Hour / interval) : Format("1/{0}", interval / Hour);
    return speed + LanguageManager::GetLanguageSpace() + LanguageManager::GetValue("Hours");
}

}  // namespace

void PopPage_MapResource::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    const MapBuilding_Boss& base = *Param.As<Params>().BuildingData;
    Title = LocalizeUtils::GetResourceBaseName(base.posId);
    Icon = UIDataUtils::GetResourceBaseBuildingIcon_Big(base.posId);
    Tip = LocalizeUtils::GetResourceBaseHint(base.posId);
    // Without production data for this level, speed and storage are left as empty texts.
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(base.matchLevel);
    SpeedStr = production ? SpeedOf(production->interval) : "";
    StorageStr = production ? Format("{0:N0}", production->capacity) : "";
}
