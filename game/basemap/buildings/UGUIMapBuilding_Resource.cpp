/*
 * Runs a captured base: it shows the capture once, works out what the base has produced, and hands
 * it over on a tap. No amount is counted up or stored here; it is computed anew from
 * lastCollectTime and the server's time, and ProduceResource only decides whether the prompt
 * shows. The capture is a routine that goes from the fall through the chest to Grow and ends in
 * ShowCaptured. Meanwhile the base stands in the static TweeningObjects, which MapUIPage waits on
 * through DoingAppearTween. SetBuildingData has to come before ProduceResource or a tap, as both
 * use buildingData untested.
 */
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"

#include "engine/scene/Instantiate.h"
#include "engine/tween/Animate.h"
#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/pages/UGUIMapDialog_Resource.h"
#include "game/basemap/view/UGUICollectionResAnimMgr.h"
#include "game/common/Constant.h"
#include "game/common/LanguageManager.h"
#include "game/common/SGData.h"
#include "game/common/assets/Loader.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

double Now() { return TimeManager::Inst()->ServerTime(); }

/// The amount from which on a base asks to be collected.
int PromptAt(CostType resource) {
    const GameEtcCfgMgr& settings = *GameEtcCfgMgr::Inst();
    return resource == CostType::gold ? settings.PromptCollectGoldVal
           : resource == CostType::T1 ? settings.PromptCollectChipVal
                                      : settings.PromptCollectOtherVal;
}

void PlayCollectResourceAudioClip(CostType resource) {
    switch (CostHelper::GetCostCategory(resource)) {
        case CostCategory::Gold:
            UnitsAudioHelper::PlayeUIClip("CollectResGold");
            break;
        case CostCategory::Parts:
            UnitsAudioHelper::PlayeUIClip("CollectResPart");
            break;
        case CostCategory::Chip:
            UnitsAudioHelper::PlayeUIClip("CollectResChip");
            break;
        case CostCategory::PrototypeModules:
            UnitsAudioHelper::PlayeUIClip("CollectResPrototypeModule");
            break;
        default:
            Log::Warning(ToText(resource) + " not config audioclip");
    }
}

}  // namespace

void UGUIMapBuilding_Resource::SetBuildingData(MapBuilding* building) {
    buildingData = dynamic_cast<MapBuilding_Boss*>(building);
    resProduceData = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(buildingData->matchLevel);
    Name = LocalizeUtils::GetResourceBaseName(buildingData->posId);
    ShowProduct();
    TryPlayAppearTween();
}

void UGUIMapBuilding_Resource::Start() {
    CallLater({this, &UGUIMapBuilding_Resource::ProduceResource}, 2, 1);
}

void UGUIMapBuilding_Resource::OnEnabled() {
    // The object may be enabled before it has data. In that case SetBuildingData makes this call
    // later.
    if (buildingData) TryPlayAppearTween();
}

// Without this, a map closed during the capture would leave DoingAppearTween true and MapUIPage
// waiting. _wasCelebrated stays set, so the next time the base is enabled it is shown at once
// instead of falling again.
void UGUIMapBuilding_Resource::OnDisabled() { std::erase(*TweeningObjects, this); }

void UGUIMapBuilding_Resource::InitDisplay(bool visible) {
    IsNameVisible = visible;
    buildingSprite->SetColor(buildingSprite->Color().WithAlpha(visible ? 1 : 0));
}

/// Plays the capture once, and only while the map is visible.
void UGUIMapBuilding_Resource::TryPlayAppearTween() {
    // SetBuildingData comes with every refresh of the map. During the capture _wasCelebrated is
    // already set, so without this line InitDisplay(true) would show the name and the full picture
    // in the middle of the fall.
    if (std::ranges::find(*TweeningObjects, this) != TweeningObjects->end()) return;
    const bool celebrates = IsJustTaken() && !_wasCelebrated && Object()->IsActive();
    // Hides the base before the routine starts, so that it is not seen standing before the old one
    // has fallen.
    InitDisplay(!celebrates);
    if (!celebrates) return;
    _wasCelebrated = true;
    TweeningObjects->push_back(this);
    StartRoutine(PlayTween());
}

bool UGUIMapBuilding_Resource::IsJustTaken() const {
    // The mark is only read here. MapUIPage::DelayPopMsg removes it once the news has been told.
    return SGData::GetString(Constant::Mark_DefeateBoss, nullptr, SGData::DataScope::Game) ==
           buildingData->posId;
}

Routine UGUIMapBuilding_Resource::PlayTween() {
    co_await Seconds(0.5f);
    co_await Until(&UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished);
    co_await ShowItsFall();
    Grow();
}

/// Shows how the boss's base falls, and opens its chest.
Routine UGUIMapBuilding_Resource::ShowItsFall() {
    const auto found = Loader::UITemplateLoader("UIMapBuilding_BossDestroy");
    // If the template is not found, only the picture of the fall is left out; the pauses and the
    // chest stay the same.
    const Ref<SceneObject> fall = found ? Instantiate(found->root, Object()->Parent()) : nullptr;
    if (fall) fall->SetPosition(Object()->Position());
    co_await Seconds(1);
    MapBuildingRecordMgr::Inst()->TryReceiveExtraBox();
    co_await Until([] { return !MapBuildingRecordMgr::Inst()->IsReceivingExtraBox(); });
    co_await Seconds(1);
    if (fall) fall->Destroy();
}

void UGUIMapBuilding_Resource::Grow() {
    SceneObject* picture = buildingSprite->Object();
    // Has to be read before the scale becomes zero, since the picture grows back to this size.
    const Vector3 size = picture->LocalScale(), place = picture->LocalPosition();
    picture->SetLocalScale(Vector3::Zero);
    Animate::Fade(buildingSprite, 1, appearTweenDuration);
    Animate::Scale(picture, size, appearTweenDuration);
    // Two loops of half the duration make one hop. With a duration of 1 the picture rises by 60 in
    // 0.5 s and is back after 1 s, just when fading and scaling end.
    Animate::Move(picture, place + Vector3(0, 60, 0), appearTweenDuration / 2)
        ->SetLoops(2, LoopMode::BackAndForth)
        ->OnComplete({this, &UGUIMapBuilding_Resource::ShowCaptured});
}

void UGUIMapBuilding_Resource::ShowCaptured() {
    IsNameVisible = true;
    // Ends the wait of MapUIPage::AwaitCapturedBase, unless another base is still being shown.
    std::erase(*TweeningObjects, this);
    TipsMar::Create(LanguageManager::GetValue("CaptureResourceBase", Name), UIDataUtils::GREEN_TXT_COLOR);
}

int UGUIMapBuilding_Resource::CalcResourceAmount() const {
    return resProduceData ? resProduceData->Produced(buildingData->lastCollectTime, Now()) : 0;
}

void UGUIMapBuilding_Resource::ProduceResource() {
    // The amount is capped before it is compared. With 130 produced, room for 100 and a prompt
    // from 120 on, the base does not ask.
    const int amount = std::min(CalcResourceAmount(), Capacity());
    // The name is hidden during the capture, which keeps the prompt away for that time too.
    IsShowPrompt = IsNameVisible && amount >= PromptAt(buildingData->resourceType);
}

void UGUIMapBuilding_Resource::ShowProduct() {
    Icon = UIDataUtils::GetCostSmallSprite(buildingData->resourceType);
}

void UGUIMapBuilding_Resource::OnTap() {
    // A base that asks is collected with one tap; otherwise the tap opens its bubble.
    if (IsShowPrompt) return CollectResource();
    if (PageMgr::IsPageActice("MapDialog_Resource")) return;
    UnitsAudioHelper::PlayeUIClip("ClickBuilding");
    auto* bubble =
        dynamic_cast<UGUIMapDialog_Resource*>(PageMgr::ShowPopPage("MapDialog_Resource", BubbleParam()));
    if (bubble) bubble->BindBuilding(this);
}

/// The player gets the resources immediately, and the server does the same in its record.
void UGUIMapBuilding_Resource::CollectResource() {
    // OnTap comes here only with the prompt showing, but the method is public and can be called
    // before a whole unit is ready.
    if (CalcResourceAmount() < 1) return TellNothingIsReady();
    MapBuildingRecordMgr& record = *MapBuildingRecordMgr::Inst();
    const Cost harvest = record.Collect(buildingData->posId);
    // Fetched again after Collect, so that the request below sends lastCollectTime as the record
    // has it after the harvest.
    buildingData = dynamic_cast<MapBuilding_Boss*>(record.GetMapBuilding(buildingData->posId));
    CostHelper::IncreaseMoney({harvest});
    PlayCollectResourceAudioClip(harvest.costType);
    Client::RequestWithoutMask("CollectResource",
                               {buildingData->posId, buildingData->matchLevel, buildingData->lastCollectTime,
                                ToText(buildingData->resourceType)});
    UGUICollectionResAnimMgr::Inst()->CollectAt(harvest.costType, harvest.costValue, Object()->Position());
    // Takes the prompt away at once instead of leaving it until ProduceResource runs again.
    IsShowPrompt = false;
    ShowProduct();
    GA::GameAnalysis::Reward_CollectResource(harvest);
}

void UGUIMapBuilding_Resource::TellNothingIsReady() const {
    const CostType resource = buildingData->resourceType;
    const Text tip =
        resource == CostType::gold
            ? "GoldInProducing"
            : LanguageManager::GetValue("InProcessing", LocalizeUtils::GetCostTypeName(resource));
    TipsMar::Create(tip, UIDataUtils::RED_TXT_COLOR);
}
