/*
 * Lets the player pick one plane from two lists and sends a request for its blueprints. Refresh
 * sorts the listed planes into those he may ask for and those he may not, and sizes both grids. A
 * tap on a row goes through OnDonationModelSelect to Select, which keeps the choice, its code and
 * its ban reason together. The buttons then work from that state alone.
 */
#include "game/social/pages/PopPage_DonateRequest.h"

#include <cmath>

#include "engine/ui/Rectangle.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PopPage_PlaneInfo.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// Whether the player has the plane, or could.
bool IsListed(const Text& planeCode) {
    // A push plane counts only if it is owned; for the others it is enough that they are unlocked.
    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    if (!catalogue.GetPlaneEtcInfo(planeCode)->IsOpen) return false;
    return catalogue.IsPushPlane(planeCode) ? PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)
                                            : catalogue.IsPlaneUnlocked(planeCode);
}

// Turns the reason kept by Select into the key of a tip. 0 stands for no chosen plane and falls to
// the default.
const char* WhyNot(int reason) {
    switch (reason) {
        case 3:
            return "CanotRequestBpWithLowLevel";
        case 4:
            return "CannotRequestBp";
        case 5:
            return "NotOwnPlane";
        default:
            return "ChoosePlaneFirst";
    }
}

}  // namespace

void PopPage_DonateRequest::OnCreate() {
    Title = LanguageManager::GetValue("DonationRequest");
    // Whole hours, rounded down: 28800 seconds give 8, and 5400 give 1.
    const int hours = CfgDataCollection::GetMiscCfgData().DonationRequestDuration / 3600;
    Tip = LanguageManager::GetValue("DonationRequestTip", hours);
}

void PopPage_DonateRequest::OnBringIn() {
    Refresh();
    Listen(AllowList.OnItemSelect, &PopPage_DonateRequest::OnDonationModelSelect);
    Listen(BanList.OnItemSelect, &PopPage_DonateRequest::OnDonationModelSelect);
}

void PopPage_DonateRequest::Refresh() {
    Select(nullptr);  // its row may now show another plane
    std::vector<Text> allowed, banned;
    int reason = 0;
    // The order of the categories is the order of the rows: C first, A last.
    for (const PlaneCategory category : {PlaneCategory::C, PlaneCategory::B, PlaneCategory::A})
        for (const Text& plane : PlaneEtcInfoMgr::Inst()->GetPlaneList(category))
            if (IsListed(plane))
                (BlueprintRecordMgr::Inst()->CanRequestOnPlane(plane, reason) ? allowed : banned)
                    .push_back(plane);
    AllowList.Fill(allowed, &DonationBpModel::SetUp);
    BanList.Fill(banned, &DonationBpModel::SetUp);
    HasAllowed = !allowed.empty();
    HasBanned = !banned.empty();
    AllowSize = CalcLayoutRectSize(allowLayout, AllowList.Count());
    BanSize = CalcLayoutRectSize(banLayout, BanList.Count());
}

/// The room that a grid needs for so many cells.
Vector2 PopPage_DonateRequest::CalcLayoutRectSize(const GridLayout* layout, int count) {
    if (!layout) return {};
    // A row that is only partly filled takes its full height, so 7 cells in 3 columns need 3 rows.
    const float rows = std::ceil(static_cast<float>(count) / static_cast<float>(layout->Columns()));
    const float spacing = layout->Spacing().y;
    // Each row brings one gap, and the last gap is taken off. With cells of 100, a spacing of 10,
    // 3 rows and a padding of 20 in all, that is 110 * 3 - 10 + 20 = 340.
    const float height =
        (layout->CellSize().y + spacing) * rows - spacing + layout->Padding().Total(LayoutAxis::Vertical);
    return {layout->Object()->Get<Rectangle>()->Size().x, height};
}

// The one place that changes the choice, so that the mark on the row, the code, CanRequest and the
// reason agree. Null clears them all.
void PopPage_DonateRequest::Select(DonationBpModel* plane) {
    if (_lastClickModel) _lastClickModel->Selected = false;
    _lastClickModel = plane;
    if (plane) plane->Selected = true;
    curPlaneCode = plane ? plane->PlaneCode : "";
    CanRequest = plane && plane->CanRequest;
    banReason = plane ? plane->reason : 0;
}

void PopPage_DonateRequest::OnDonationModelSelect(UIBinding::ItemContext* item) {
    // A null item fails the cast and leaves the choice as it is, so emptying SelectedItem below
    // cannot undo it.
    if (auto* plane = dynamic_cast<DonationBpModel*>(item)) Select(plane);
    // So that the same plane can be chosen again.
    AllowList.SelectedItem = nullptr;
    BanList.SelectedItem = nullptr;
}

void PopPage_DonateRequest::OnTapRequest() {
    // A banned plane can be selected too, and its reason picks the tip: 5 gives "NotOwnPlane".
    if (!CanRequest) return TipsMar::Create(WhyNot(banReason));
    Client::Request("DonationRequest", {curPlaneCode});
    GA::GameAnalysis::GA_DonationRequest(curPlaneCode);
    Hide();
}

void PopPage_DonateRequest::OnTapInfo() {
    if (!curPlaneCode.IsEmpty()) PageMgr::ShowPopPage<PopPage_PlaneInfo>(curPlaneCode, true);
}
