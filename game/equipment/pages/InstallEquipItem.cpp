#include "game/equipment/pages/InstallEquipItem.h"

#include "game/analytics/GameAnalysis.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/settings/LanguageManager.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/store/PurchaseWorkflow.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

PlaneAttrType AttrOf(const Detail& piece) {
    return PlaneAttrCalc::EquipmentEffectToPlaneAttrType(
        EquipmentDataMgr::Inst()->GetEquipmentEffect(piece.equipType, piece.effectIdx));
}

Text Compare(PlaneAttrType type, float now, float then) {
    return Format("<color={0}>{1} → {2}</color>", then < now ? "#FF7A66" : "#8FEBA8",
                  UIDataUtils::FormatAttr(type, now), UIDataUtils::FormatAttr(type, then));
}

/// With this piece in place of the plane's own.
Text DescribeChange(const Text& plane, const Detail& piece) {
    const EquipRecordMgr& record = *EquipRecordMgr::Inst();
    auto pieces = record.GetAllActiveEquipments(plane);
    const Text own = record.GetActiveEquipment(plane, piece.equipType);
    std::erase(pieces, own);
    pieces.push_back(piece.fullIdx);

    const PlaneAttrCalc now = PlaneAttrCalc::OfPlayer(plane);
    PlaneAttrCalc then = now;
    then.SetEquipment(pieces, record.GetAllStrengthenEquipments(plane));
    const PlaneAttrType gained = AttrOf(piece);
    const Text gain = Compare(gained, now.GetAttr(gained), then.GetAttr(gained));
    const PlaneAttrType lost = own.IsNone() ? gained : AttrOf(Detail::DissectToDetail(own));
    if (lost == gained) return gain;
    return gain + "\n" + LocalizeUtils::GetPlaneAttrName(lost) + " " +
           Compare(lost, now.GetAttr(lost), then.GetAttr(lost));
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
