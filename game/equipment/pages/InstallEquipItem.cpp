#include "game/equipment/pages/InstallEquipItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

Text Colour(const Text& text, bool isGood) {
    return Format("<color={0}>{1}</color>", isGood ? "#8FEBA8" : "#FF7A66", text);
}

/// How the attribute changes when this piece replaces the plane's own.
Text DescribeChange(const Text& plane, const Detail& piece) {
    const PlaneAttrCalc now = PlaneAttrCalc::OfPlayer(plane);
    PlaneAttrCalc then = now;
    PlaneStrength::Refit(then, plane, piece);
    const auto value = [](const PlaneAttrCalc& calc, PlaneAttrType type) {
        return UIDataUtils::FormatAttr(type, calc.GetAttr(type));
    };
    const PlaneAttrType type = PlaneAttrCalc::AttrOf(piece);
    const Text change =
        LocalizeUtils::GetPlaneAttrName(type) + "\n" +
        Colour(value(now, type) + " → " + value(then, type), then.GetAttr(type) >= now.GetAttr(type));
    const Text own = EquipRecordMgr::Inst()->GetActiveEquipment(plane, piece.equipType);
    const PlaneAttrType lost = own.IsNone() ? type : PlaneAttrCalc::AttrOf(Detail::DissectToDetail(own));
    if (lost == type) return change;
    const Text loss = UIDataUtils::FormatAttr(lost, then.GetAttr(lost) - now.GetAttr(lost));
    return change + "\n" + Colour(LocalizeUtils::GetPlaneAttrName(lost) + " " + loss, false);
}

}  // namespace

void InstallEquipItem::SetUp(const Text& index, const Detail& detail) {
    EquipItem::SetUp(index, detail);
    Change = DescribeChange(SelectedPlane(), detail);
}

void InstallEquipItem::OnTapInstall() {
    const Text plane = SelectedPlane();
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
