/*
 * Shows a piece with what the player gets for it, and takes it apart once he agrees. OnBringIn
 * stores the index before it calls Refresh, which derives every shown value from it, and OnTapOK
 * reclaims by that same index.
 */
#include "game/equipment/popups/PopPage_RecycleEquipPage.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"

using namespace engine;

void PopPage_RecycleEquipPageModel::Refresh() {
    const auto piece = EquipmentRecordIndexDetail::DissectToDetail(equipFullIdx);
    Title = LocalizeUtils::GetEquipmentName(piece);
    Icon = UIDataUtils::GetEquipmentIcon(piece);
    EquipmentBKG = UIDataUtils::GetEquipmentBgSprite1(piece.level);
    NatureIcon = UIDataUtils::GetEquipmentNatureIcon(piece.nature);
    // The icon is hidden when the nature has none, whatever the piece's level.
    NatureIconActive = !NatureIcon->IsEmpty();
    Tip = LocalizeUtils::GetEquipmentIntro(piece);
    Attr = LocalizeUtils::GetEquipmentEffect(piece);
    const Cost gain = EquipmentSynthesizeMgr::Inst()->GetReclaim(piece.equipType, piece.level);
    CostIcon = UIDataUtils::GetCostSprite(gain.costType);
    CostValue = gain.costValue;
}

void PopPage_RecycleEquipPageModel::OnTapOK() {
    Page->Hide();
    // The piece is reclaimed before the broadcast, so that listeners who read the storage again no
    // longer find it.
    EquipRecordMgr::Inst()->ReclaimEquipment(equipFullIdx);
    Messenger::Broadcast(MessengerName::MSG_ReclaimEquipmentSuccess);
    GA::GameAnalysis::ReclaimEquipment(equipFullIdx);
}

void PopPage_RecycleEquipPage::OnBringIn() {
    // Without the index there is nothing to show, so the error is logged and the model stays
    // untouched.
    if (!Param.ContainsKey("equipFullIdx")) return Log::Error("错误调用!", this);
    StandardModel()->equipFullIdx = Param.As<Params>().equipFullIdx;
    StandardModel()->Refresh();
}
