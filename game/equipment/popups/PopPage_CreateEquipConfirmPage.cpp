#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

using Model = PopPage_CreateEquipConfirmPageModel;

void Model::OnCreated() { Title = LanguageManager::GetValue("CreateEquipment"); }

void Model::Offer(const Cost& price, EquipmentType type, EquipmentRarity rarity) {
    SetUp(price);
    equipmentType = type;
    equipmentRarity = rarity;
    ShowKind(type, static_cast<int>(rarity));
    IsRevealed = false;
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
    ShowPiece(index);
    if (Page->Shown()) dynamic_cast<PopPage_CreateEquipConfirmPage&>(*Page).Reveal();
}

void Model::RuleOut() {
    const int effect = EquipmentRecordIndexDetail::DissectToDetail(equipIdx).effectIdx;
    for (int i = 0; i < Chances.Count(); ++i) {
        NameValueItem& chance = *Chances.GetItem(i);
        if (!chance.Active || i + 1 == effect) continue;
        chance.Active = false;
        return;
    }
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
