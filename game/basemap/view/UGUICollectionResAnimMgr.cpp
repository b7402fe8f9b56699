#include "game/basemap/view/UGUICollectionResAnimMgr.h"

#include "engine/scene/Instantiate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/assets/Loader.h"
#include "game/settings/UIDataUtils.h"
#include "game/ui/binding/MultiTweenManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void UGUICollectionResAnimMgr::CollectAt(CostType costType, int amount, const Vector3& place) {
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite(costType), Format("x{0}", amount),
                             UGUIMapController::Inst()->PlaceOnPages(place));
}

void UGUICollectionResAnimMgr::DisplayMissionCompleteAnim(const Text& posId) {
    ExpectMissionCompleteAnim();
    UnitsAudioHelper::PlayeUIClip("WinSound");
    const auto found = Loader::UITemplateLoader("MapWinAnim");
    if (!found) return FinishMissionCompleteAnim();
    Vector3 place;
    MapBuildingPosMgr::Inst()->TryGetPos(posId, place);
    SceneObject* seen = Instantiate(found->root, Object());
    seen->SetPosition(place);
    auto* animation = seen->Need<MultiTweenManager>();
    animation->onComplete = {this, &UGUICollectionResAnimMgr::FinishMissionCompleteAnim};
    animation->Play();
}
