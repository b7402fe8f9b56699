/*
 * Shows the piece that is fitted for one equipment type and handles the taps on it. SetUp reads
 * the piece from the records and fills the display; RefreshPerSec then needs a call about once a
 * second to keep the remaining time current. Strengthening opens a popup, while uninstalling goes
 * through a pay dialog and a purchase before the records change. The plane is looked up again on
 * each call, so the item follows the hangar's selection.
 */
#include "game/equipment/pages/ActiveEquipItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/equipment/pages/PopPage_Strengthen.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

void ActiveEquipItem::SetUp(EquipmentType type) {
    EquipType = type;
    EquipIdx = EquipRecordMgr::Inst()->GetActiveEquipment(SelectedPlane(), type);
    // With no piece in the place, a sketch of the type stands in for the icon. There is no index
    // to dissect, so SetUp ends here.
    if (EquipIdx->IsEmpty()) {
        Icon = UIDataUtils::GetEquipmentSketchIcon(type);
        IconLocalAngle = UIDataUtils::GetEquipmentIconAngle(type);
        IsStrengthening = false;
        return;
    }
    const auto detail = EquipmentRecordIndexDetail::DissectToDetail(EquipIdx);
    EquipItem::SetUp(EquipIdx, detail);
    double timeLeft = 0;
    IsStrengthening = EquipRecordMgr::Inst()->IsEquipInStrengthen(SelectedPlane(), EquipIdx, timeLeft);
    StrengthenStatus = LanguageManager::GetValue(IsStrengthening ? "InStrengthening" : "Strengthen");
    StrengthenTimLeftHint = IsStrengthening ? LanguageManager::GetValue("StrengthenRemain") : "";
    StrengthenTimLeftValue = IsStrengthening ? TimeFormatter::FormatTime(timeLeft) : "";
    // Replaces the effect text that EquipItem::SetUp has just written, because that one leaves the
    // strengthening out.
    Attr = LocalizeUtils::GetEquipmentEffect(detail, IsStrengthening);
}

bool ActiveEquipItem::RefreshPerSec() {
    if (!IsStrengthening) return false;
    double timeLeft = 0;
    if (EquipRecordMgr::Inst()->IsEquipInStrengthen(SelectedPlane(), EquipIdx, timeLeft)) {
        StrengthenTimLeftValue = TimeFormatter::FormatTime(timeLeft);
        return false;
    }
    // The time has run out, so the whole item is set up again: this clears IsStrengthening and the
    // time texts and writes the normal effect. The next call then returns false at the top, so the
    // end is reported once.
    SetUp(EquipType);
    return true;
}

void ActiveEquipItem::OnTapStrengthen() {
    if (EquipIdx->IsEmpty() || EquipRecordMgr::Inst()->IsEquipInStrengthen(SelectedPlane(), EquipIdx)) return;
    PageMgr::ShowPopPage<PopPage_Strengthen>(EquipIdx);
}

void ActiveEquipItem::OnTapUninstall() {
    if (EquipIdx->IsEmpty()) return;
    // An uninstalled piece needs room in the storage, so this is checked before the player is
    // asked to pay.
    if (EquipRecordMgr::Inst()->IsStorageFull())
        return PopPage_EquipmentPage::ShowStorageFull("CannotUninstall");
    const auto detail = EquipmentRecordIndexDetail::DissectToDetail(EquipIdx);
    const Text plane = SelectedPlane();
    const Cost price =
        EquipmentSynthesizeMgr::Inst()->GetUninstalPrice(plane, detail.equipType, detail.level);
    // Runs after the payment, maybe long after the tap. It holds copies of plane, piece and price,
    // so another selection in the hangar meanwhile can't change what is uninstalled.
    const auto onPaid = [=] {
        EquipRecordMgr::Inst()->UninstallEquipment(plane, detail.fullIdx);
        GA::GameAnalysis::GA_UninstallEquipment(price, detail.equipType, detail.level);
    };
    UGUIDialogPage::ShowPayPage(
        "ConfirmUninstall",
        LanguageManager::GetValue("UninstallEquipMsg", LocalizeUtils::GetEquipmentName(detail),
                                  LocalizeUtils::GetPlaneFullName(plane)),
        "UninstallEquipmentHint", {"Cancel"}, price,
        {"Uninstall", [=] { PurchaseWorkflow::Inst()->StartPurchase(price, onPaid); }});
}
