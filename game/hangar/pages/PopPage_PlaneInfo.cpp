/*
 * Fills a page about one plane and sells the plane from it. Refresh reads the page's parameters
 * and writes the texts, then hands over to RefreshState for ownership and price and to RefreshAttr
 * for the figures. A profile update repeats only the RefreshState part. OnTapBuy charges the offer
 * that RefreshState stored last, and OnPaid records the plane before it refreshes the page.
 */
#include "game/hangar/pages/PopPage_PlaneInfo.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PlaneAttrGroups.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchasePage.h"
#include "game/store/pages/PurchaseWorkflow.h"

using namespace engine;

namespace {

// Turns a list of attribute types into rows, in the order of the list, with all values taken from
// the same calculated plane.
void ShowValues(const PlaneAttrCalc& plane, const std::vector<PlaneAttrType>& types,
                UIBinding::Collection<PlaneAttrModel>& rows) {
    rows.Fill(types, [&](PlaneAttrModel& row, PlaneAttrType type) {
        row.Icon = UIDataUtils::GetPlaneAttrIcon(type);
        row.Label = LocalizeUtils::GetPlaneAttrName(type);
        row.Value = UIDataUtils::FormatAttr(type, plane.GetAttr(type));
    });
}

}  // namespace

void PopPage_PlaneInfo::OnBringIn() {
    // Each opening starts at the same scroll position, wherever the last reader stopped.
    if (scroll) scroll->SetVerticalPosition(1);
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_PlaneInfo::RefreshState);
}

void PopPage_PlaneInfo::Refresh() {
    const Params told = Param.As<Params>();
    planeCode = told.planeCode;
    IsViewMode = told.IsViewMode;
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    // Category and Nature are read through this pointer, so a null result has to end the refresh
    // here.
    if (!plane) return;
    PlaneCodeStr = LocalizeUtils::GetPlaneShortName(planeCode);
    PlaneName = LocalizeUtils::GetPlaneName(planeCode);
    PlaneIcon = UIDataUtils::GetPlaneTexturePath(planeCode);
    PlaneIntro = LocalizeUtils::GetPlaneIntro(planeCode);
    Class = ToText(plane->Category);
    Type = LocalizeUtils::GetPlaneNature(plane->Nature);
    Level = Format("{0}", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode));
    // The share is written as a percentage with at most one decimal: 0.256 becomes 25.6%.
    Tech = Format("{0:0.#%}", TechRecordMgr::Inst()->CaclTechProgress(planeCode));
    RefreshState();
    RefreshAttr();
}

void PopPage_PlaneInfo::RefreshState() {
    CurPlaneState = static_cast<int>(GetPlaneState());
    PlaneLockCondition = PlaneOffer::LockCondition(planeCode);
    LaterPrice->Show(planeCode);
    // Price, icon and MoneyEnough all come from this one stored offer, so what is shown is also
    // what OnTapBuy charges.
    _offer = PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(planeCode);
    CostVal = _offer.cost.costValue;
    CostIcon = UIDataUtils::GetCostSmallSprite(_offer.cost.costType);
    MoneyEnough = CostHelper::IsMoneyEnough(_offer.cost);
}

PlaneState PopPage_PlaneInfo::GetPlaneState() const {
    // View mode answers Owner without asking PlaneOffer, even for a plane that the player lacks.
    return IsViewMode ? PlaneState::Owner : PlaneOffer::StateOf(planeCode);
}

void PopPage_PlaneInfo::RefreshAttr() {
    const PlaneAttrCalc plane = PlaneStrength::Of(planeCode);
    const auto write = [&](PlaneAttrType type) { return UIDataUtils::FormatAttr(type, plane.GetAttr(type)); };
    Agility = write(PlaneAttrType::Agility);
    Armor = write(PlaneAttrType::Armor);
    MTrace = write(PlaneAttrType::MTraceAbility);
    CDmgRdc = write(PlaneAttrType::CDmgRdc);
    UIBinding::Collection<PlaneAttrModel>* const groups[] = {&AttrList1, &AttrList2, &AttrList3, &AttrList4,
                                                             &AttrList5};
    // The index pairs the two arrays: PlaneAttrGroups[0] fills AttrList1 and PlaneAttrGroups[4]
    // fills AttrList5. A new list needs an entry at the same place in both.
    for (size_t i = 0; i < std::size(groups); ++i) ShowValues(plane, PlaneAttrGroups[i], *groups[i]);
    PlaneStrength::ShowAdvantages(planeCode, AttrList);
}

void PopPage_PlaneInfo::OnTapBuy() {
    if (PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode) || !_offer.flag) return;
    // The lambda holds copies of the code and the offer, so it compares the current offer with the
    // one at the time of the tap, even if RefreshState replaces _offer meanwhile.
    const auto isOffered = [plane = planeCode, offer = _offer] {
        return !PlaneRecordMgr::Inst()->IsPlaneOwned(plane) &&
               PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane) == offer;
    };
    PurchaseWorkflow::Inst()->StartPurchaseWhile(isOffered, _offer.cost, {this, &PopPage_PlaneInfo::OnPaid});
}

void PopPage_PlaneInfo::OnPaid() {
    Client::Request("PurchasePlane", {planeCode, _offer.flag, GameFramework::GameConfig::ChannelId()});
    // The plane must be recorded before Refresh, which reads the ownership again for the page's
    // state.
    PlaneRecordMgr::Inst()->AddPlaneAfterPurchaseSuccess(planeCode);
    Refresh();
    PurchasePage::ShowPlane(planeCode);
    Han::Inst()->FocusPlane(planeCode);
    GA::GameAnalysis::GA_PurchasePlane(_offer.cost, planeCode, _offer.flag);
}

// Refresh reads Param each time, also after a purchase, so Param has to keep its values while the
// page is open.
void PopPage_PlaneInfo::OnDismiss() { Param.Clear(); }
