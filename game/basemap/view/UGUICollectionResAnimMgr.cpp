/*
 * Shows collected rewards as rising tips, and lets a beaten base stand on the map and then fall.
 * On the return from a won battle, ShowBeatenBase comes first and DisplayMissionCompleteAnim a
 * moment later. Both share the base's object and the flag for which other news wait.
 */
#include "game/basemap/view/UGUICollectionResAnimMgr.h"

#include "engine/scene/Instantiate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/common/assets/Loader.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/binding/ImageBindings.h"
#include "game/ui/binding/MultiTweenManager.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void UGUICollectionResAnimMgr::CollectAt(CostType costType, int amount, const Vector3& place) {
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite(costType), Format("x{0:N0}", amount),
                             UGUIMapController::Inst()->PlaceOnPages(place));
}

void UGUICollectionResAnimMgr::ShowBeatenBase(const Text& posId) {
    *isMissionCompleteAnimAwaited = true;
    const auto found = Loader::UITemplateLoader("MapWinAnim");
    // The flag stays set here; DisplayMissionCompleteAnim clears it.
    if (!found) return;
    Vector3 place;
    MapBuildingPosMgr::Inst()->TryGetPos(posId, place);
    _beatenBase = Instantiate(found->root, Object());
    _beatenBase->SetPosition(place);
    auto* picture = _beatenBase->GetInChildren<Image>();
    const Text look = SGData::PopString(Constant::Mark_BeatenBase, nullptr, SGData::DataScope::Game);
    picture->SetEnabled(UIBinding::ShowPicture(picture, look));
}

void UGUICollectionResAnimMgr::DisplayMissionCompleteAnim(const Text& posId) {
    // A base already standing is reused, otherwise it is set up now.
    if (!_beatenBase) ShowBeatenBase(posId);
    UnitsAudioHelper::PlayeUIClip("WinSound");
    // With no base there is no animation to report its end, so the flag is cleared directly.
    if (!_beatenBase) return FinishMissionCompleteAnim();
    auto* animation = _beatenBase->Need<MultiTweenManager>();
    // Set before Play, so that the end cannot be missed.
    animation->onComplete = {this, &UGUICollectionResAnimMgr::FinishMissionCompleteAnim};
    animation->Play();
    UIParticleSystem::PlayByID("BaseFalls");
}

void UGUICollectionResAnimMgr::OnDisabled() {
    if (_beatenBase) _beatenBase->Destroy();
    // The flag is static and does not go away with the base, so it is cleared separately.
    FinishMissionCompleteAnim();
}
