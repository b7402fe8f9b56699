/*
 * Shows a spare piece with what the plane would gain and lose by it, and installs it after
 * payment. SetUp calculates the plane twice, as it is and refitted with this piece, and describes
 * the differences. A piece can go only into an empty place, so the comparison is a preview as long
 * as another piece is there.
 */
#include "game/equipment/pages/InstallEquipItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

/// The attribute's values before and after, in green or red when the player sees a difference.
Text DescribeChange(PlaneAttrType type, float now, float then) {
    // Compares the formatted texts, not the numbers: when both values are shown as 412, the player
    // would see no change, and the text stays plain.
    const Text before = UIDataUtils::FormatAttr(type, now), after = UIDataUtils::FormatAttr(type, then);
    if (before == after) return before;
    return Format("<color={0}>{1} → {2}</color>", then > now ? "#8FEBA8" : "#FF7A66", before, after);
}

/// What an attribute loses; empty when it is too little to be seen.
Text DescribeLoss(PlaneAttrType type, float now, float then) {
    const bool isSeen = UIDataUtils::FormatAttr(type, now) != UIDataUtils::FormatAttr(type, then);
    // The difference is negative for a loss: from 412 to 400 it is -12.
    return isSeen ? UIDataUtils::FormatAttr(type, then - now) : "";
}

}  // namespace

void InstallEquipItem::SetUp(const Text& index, const Detail& detail) {
    EquipItem::SetUp(index, detail);
    const Text plane = SelectedPlane();
    const PlaneAttrCalc now = PlaneAttrCalc::OfPlayer(plane);
    // Refit works on a copy, so the current values stay available for the comparison.
    PlaneAttrCalc then = now;
    PlaneStrength::Refit(then, plane, detail);
    const PlaneAttrType type = PlaneAttrCalc::AttrOf(detail);
    AttrName = LocalizeUtils::GetPlaneAttrName(type);
    Change = DescribeChange(type, now.GetAttr(type), then.GetAttr(type));
    const Text own = EquipRecordMgr::Inst()->GetActiveEquipment(plane, detail.equipType);
    CanInstall = own.IsNone();
    // With an empty place nothing is lost, so the piece's own attribute stands in, which leaves
    // Loss empty below.
    const PlaneAttrType lost = CanInstall ? type : PlaneAttrCalc::AttrOf(Detail::DissectToDetail(own));
    LossIcon = UIDataUtils::GetPlaneAttrIcon(lost);
    // If both pieces improve the same attribute, Change already includes the loss of the old one.
    // Loss is for a swap between different attributes, such as giving up one for another.
    Loss = lost == type ? "" : DescribeLoss(lost, now.GetAttr(lost), then.GetAttr(lost));
}

void InstallEquipItem::OnTapInstall() {
    const Text plane = SelectedPlane();
    // Reads the records again instead of relying on CanInstall, which dates from the last SetUp.
    // If the place is taken, the dialog names the piece that must be uninstalled first.
    const Text installed = EquipRecordMgr::Inst()->GetActiveEquipment(plane, equipType);
    if (!installed.IsNone()) {
        const Detail own = Detail::DissectToDetail(installed);
        return UGUIDialogPage::Show(
            LanguageManager::GetValue("CannotInstallEquip", EquipmentName),
            LanguageManager::GetValue("UninstallPreToInstallNew", LocalizeUtils::GetEquipmentEffect(own),
                                      LocalizeUtils::GetEquipmentName(own)),
            nullptr, {"Ok"});
    }
    const Detail detail = Detail::DissectToDetail(EquipIdx);
    const Cost price = EquipmentSynthesizeMgr::Inst()->GetInstallPrice(plane, detail.equipType, detail.level);
    // Runs once the price is paid. The captured copies keep the plane and piece that the player
    // confirmed.
    const auto onPaid = [=] {
        EquipRecordMgr::Inst()->InstallEquipment(plane, detail.fullIdx);
        GA::GameAnalysis::GA_InstallEquipment(price, detail.equipType, detail.level, plane);
    };
    UGUIDialogPage::ShowPayPage("InstallEquipment",
                                LanguageManager::GetValue("ConfirmIninstall", EquipmentName,
                                                          LocalizeUtils::GetPlaneFullName(plane), Attr),
                                nullptr, {"Cancel"}, price,
                                {"Install", [=] { PurchaseWorkflow::Inst()->StartPurchase(price, onPaid); }});
}
