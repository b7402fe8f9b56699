#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

using Detail = EquipmentRecordIndexDetail;
using Model = PopPage_CreateEquipConfirmPageModel;

namespace {

/// The plane's value with this piece, and the part of it that comes from the piece.
Text DescribeGain(const Text& planeCode, const Detail& piece, EquipmentEffect effect) {
    const PlaneAttrType type = PlaneAttrCalc::EquipmentEffectToPlaneAttrType(effect);
    PlaneAttrCalc plane = PlaneStrength::Armed(planeCode, type);
    PlaneStrength::Refit(plane, planeCode, {.equipType = piece.equipType});
    const float without = plane.GetAttr(type);
    PlaneStrength::Refit(plane, planeCode, piece);
    const float with = plane.GetAttr(type);
    return Format("{0} <color=#8FEBA8>+{1}</color>", UIDataUtils::FormatAttr(type, with),
                  UIDataUtils::FormatAttr(type, with - without));
}

}  // namespace

void Model::OnCreated() { Title = LanguageManager::GetValue("CreateEquipment"); }

void Model::Offer(const Cost& price, EquipmentType type, EquipmentRarity rarity) {
    SetUp(price);
    equipmentType = type;
    equipmentRarity = rarity;
    const int level = static_cast<int>(rarity);
    Kind = LocalizeUtils::GetEquipmentName(type, level);
    Sketch = UIDataUtils::GetEquipmentSketchIcon(type);
    TabIcon = UIDataUtils::GetEquipmentBgSprite1(level);
    ShowChances();
    IsBuy = true;
    IsRevealed = false;
}

void Model::ShowChances() {
    const EquipmentDataMgr& data = *EquipmentDataMgr::Inst();
    Detail piece{.equipType = equipmentType, .level = static_cast<int>(equipmentRarity)};
    const int count = data.CountOfEffects(equipmentType);
    for (int i = 0; i < count; ++i) {
        piece.effectIdx = i + 1;
        piece.idxInLevel = 0;
        const Text least = LocalizeUtils::GetEquipmentEffectValue(piece);
        piece.idxInLevel = data.CountOfLevel(equipmentType, piece.level, piece.effectIdx) - 1;
        const Text most = LocalizeUtils::GetEquipmentEffectValue(piece);
        const EquipmentEffect effect = data.GetEquipmentEffect(equipmentType, piece.effectIdx);
        UIBinding::UIBindingHelper::GetItem(i, Chances)
            ->SetUp(LocalizeUtils::GetEquipmentEffect(effect), least + " … " + most, true);
    }
    Chances.KeepFirst(count);
}

void Model::OnTapPurchase() {
    PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(), {this, &Model::OnPaid});
}

void Model::OnPaid() {
    if (!std::exchange(_isAwaitingPiece, true))
        Messenger::AddListener(MessengerName::MSG_CreateEquipmentSuccess, this, &Model::Refresh);
    const int level = static_cast<int>(equipmentRarity);
    EquipRecordMgr::Inst()->CreateEquipment(equipmentType, level);
    GA::GameAnalysis::GA_CreateEquipment(Price->Cost(), equipmentType, level);
}

void Model::Refresh(Text index) {
    if (std::exchange(_isAwaitingPiece, false))
        Messenger::RemoveListener(MessengerName::MSG_CreateEquipmentSuccess, this, &Model::Refresh);
    if (!Page) return;  // the player has left the hangar meanwhile
    equipIdx = index;
    const Detail piece = Detail::DissectToDetail(index);
    Icon = UIDataUtils::GetEquipmentIcon(piece);
    IconScale = 0.75f * Vector3::One;
    TabIcon = UIDataUtils::GetEquipmentBgSprite1(piece.level);
    NatureIconActive = piece.level == static_cast<int>(EquipmentRarity::Epic);
    NatureIcon = UIDataUtils::GetEquipmentNatureIcon(piece.nature);
    Name = LocalizeUtils::GetEquipmentName(piece);
    Tip = LocalizeUtils::GetEquipmentIntro(piece);
    ShowEffect(piece);
    const Cost gain = EquipmentSynthesizeMgr::Inst()->GetReclaim(piece.equipType, piece.level);
    RecycleIcon = UIDataUtils::GetCostSprite(gain.costType);
    RecycleValue = gain.costValue;
    IsBuy = false;
    if (Page->Shown()) dynamic_cast<PopPage_CreateEquipConfirmPage&>(*Page).Reveal();
}

void Model::ShowEffect(const Detail& piece) {
    const EquipmentEffect effect =
        EquipmentDataMgr::Inst()->GetEquipmentEffect(piece.equipType, piece.effectIdx);
    const Text value = " " + LocalizeUtils::GetEquipmentEffectValue(piece);
    UIBinding::UIBindingHelper::GetItem(0, AttrItemList)
        ->SetUp(LocalizeUtils::GetEquipmentEffect(effect), value, true);

    const Text plane = Han::Inst()->CurrentPlaneCode();
    const bool fits =
        PlaneRecordMgr::Inst()->IsPlaneOwned(plane) &&
        EquipmentDataMgr::IsNatureMatch(piece.nature, PlaneEtcInfoMgr::Inst()->GetPlaneNature(plane));
    const Text name = LanguageManager::GetValue("OnYourPlane", LocalizeUtils::GetPlaneName(plane));
    UIBinding::UIBindingHelper::GetItem(1, AttrItemList)
        ->SetUp(name, DescribeGain(plane, piece, effect), fits);
}

void Model::RuleOut() {
    const int effect = Detail::DissectToDetail(equipIdx).effectIdx;
    for (int i = 0; i < Chances.Count(); ++i) {
        NameValueItem& chance = *Chances.GetItem(i);
        if (!chance.Active || i + 1 == effect) continue;
        chance.Active = false;
        return;
    }
}

void Model::OnTapRecycle() {
    if (!equipIdx.IsEmpty()) {
        EquipRecordMgr::Inst()->ReclaimEquipment(equipIdx);
        Messenger::Broadcast(MessengerName::MSG_ReclaimEquipmentSuccess);
    }
    OnTapClose();
}

void PopPage_CreateEquipConfirmPage::OnCreate() { press->Struck.Add({StandardModel(), &Model::RuleOut}); }

void PopPage_CreateEquipConfirmPage::OnBringIn() {
    const auto [price, type, rarity] = Param.As<Params>();
    StandardModel()->Offer(price, type, rarity);
    press->Rest();
}

void PopPage_CreateEquipConfirmPage::Reveal() {
    anim->Object()->SetLocalScale(Vector3::Zero);
    StartRoutine(RevealAfterPress());
}

Routine PopPage_CreateEquipConfirmPage::RevealAfterPress() {
    press->Work();
    co_await RealSeconds(2);
    const bool isEpic = StandardModel()->NatureIconActive;
    UnitsAudioHelper::PlayeUIClip(isEpic ? "Achievement" : "LevelUpRewardItem");
    StandardModel()->IsRevealed = true;
    anim->Restart();
    burst->Play();
}
