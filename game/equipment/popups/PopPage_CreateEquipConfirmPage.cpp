/*
 * Sells a piece of equipment and stages its reveal. Offer shows the price and the possible
 * effects, and once the purchase is paid, OnPaid orders the piece and waits for the message that
 * brings its index to Refresh. The model is then filled first and the press started second,
 * because its strikes call RuleOut, which needs the index.
 */
#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

void PopPage_CreateEquipConfirmPageModel::OnCreated() {
    Title = LanguageManager::GetValue("CreateEquipment");
}

void PopPage_CreateEquipConfirmPageModel::Offer(const Cost& price, EquipmentType type,
                                                EquipmentRarity rarity) {
    SetUp(price);
    equipmentType = type;
    equipmentRarity = rarity;
    ShowKind(type, static_cast<int>(rarity));
    IsRevealed = false;
}

void PopPage_CreateEquipConfirmPageModel::OnTapPurchase() {
    PurchaseWorkflow::Inst()->StartPurchase(Price->Cost(),
                                            {this, &PopPage_CreateEquipConfirmPageModel::OnPaid});
}

void PopPage_CreateEquipConfirmPageModel::OnPaid() {
    // Listening starts before the order, so that even an immediate answer is heard. The flag keeps
    // a second payment from adding the listener twice while the first piece is still awaited.
    if (!std::exchange(_isAwaitingPiece, true))
        Messenger::AddListener(MessengerName::MSG_CreateEquipmentSuccess, this,
                               &PopPage_CreateEquipConfirmPageModel::Refresh);
    const int level = static_cast<int>(equipmentRarity);
    EquipRecordMgr::Inst()->CreateEquipment(equipmentType, level);
    GA::GameAnalysis::GA_CreateEquipment(Price->Cost(), equipmentType, level);
}

void PopPage_CreateEquipConfirmPageModel::Refresh(Text index) {
    if (std::exchange(_isAwaitingPiece, false))
        Messenger::RemoveListener(MessengerName::MSG_CreateEquipmentSuccess, this,
                                  &PopPage_CreateEquipConfirmPageModel::Refresh);
    if (!Page) return;  // the player has left the hangar meanwhile
    ShowPiece(index);
    // The model is up to date even when the page is not shown; only the animation is left out.
    if (Page->Shown()) dynamic_cast<PopPage_CreateEquipConfirmPage&>(*Page).Reveal();
}

void PopPage_CreateEquipConfirmPageModel::RuleOut() {
    const int effect = EquipmentRecordIndexDetail::DissectToDetail(equipIdx).effectIdx;
    // Row i stands for effect i + 1. Each call removes the first active row that is wrong: with
    // four effects and a piece that has effect 2, three strikes remove 1, 3 and 4. When only the
    // true one is left, nothing changes.
    for (int i = 0; i < Chances.Count(); ++i) {
        NameValueItem& chance = *Chances.GetItem(i);
        if (!chance.Active || i + 1 == effect) continue;
        chance.Active = false;
        return;
    }
}

void PopPage_CreateEquipConfirmPage::OnCreate() {
    press->Struck.Add({StandardModel(), &PopPage_CreateEquipConfirmPageModel::RuleOut});
}

void PopPage_CreateEquipConfirmPage::OnBringIn() {
    const auto [price, type, rarity] = Param.As<Params>();
    StandardModel()->Offer(price, type, rarity);
    press->Rest();
}

void PopPage_CreateEquipConfirmPage::Reveal() {
    // The model already holds the finished piece, so it is shrunk to nothing until the press is
    // done.
    anim->Object()->SetLocalScale(Vector3::Zero);
    StartRoutine(RevealAfterPress());
}

Routine PopPage_CreateEquipConfirmPage::RevealAfterPress() {
    press->Work();
    // Matches the length of the press's sequence, about 1.96 seconds: 0.15 at the start, two
    // rounds of 0.52, then 0.12, 0.4 and 0.25. If that timing changes, this pause has to follow.
    co_await RealSeconds(2);
    const bool isEpic = StandardModel()->NatureIconActive;
    UnitsAudioHelper::PlayeUIClip(isEpic ? "Achievement" : "LevelUpRewardItem");
    StandardModel()->IsRevealed = true;
    anim->Restart();
    burst->Play();
}
