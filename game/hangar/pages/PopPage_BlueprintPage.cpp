/*
 * Fills one list with the player's planes and another with planes of which he only has blueprints.
 * AnalyzeDisplayPlanes must run before cards are bound, as it builds the lists of codes that the
 * binding reads. The first opening binds one card in each frame while the page is transparent and
 * then fades it in; later openings refill the cards at once. Binding also notes the place of the
 * current plane, which TryFocus needs afterwards to mark its card and scroll to it.
 */
#include "game/hangar/pages/PopPage_BlueprintPage.h"

#include "engine/tween/Tween.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TransformHelper.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;

void PopPage_BlueprintPageModel::OnCreated() { Title = LanguageManager::GetValue("Blueprint"); }

void PopPage_BlueprintPage::OnCreate() {
    // Stays off until TryFocus knows which card to mark.
    if (highlight) highlight->SetEnabled(false);
}

void PopPage_BlueprintPage::OnBringIn() {
    AnalyzeDisplayPlanes();
    if (IsInit) {
        RefreshLists();
        TryFocus();
    } else {
        StandardModel()->Alpha = 0;
        StartRoutine(Refresh());
    }
    Listen(MessengerName::MSG_UpgradePlaneSuccess, &PopPage_BlueprintPage::OnUpgradePlaneSuccess);
    Listen(MessengerName::MSG_LoadRecord_Blueprint, &PopPage_BlueprintPage::OnPlanesChanged);
    Listen(MessengerName::MSG_PurchasePlaneSuccess, &PopPage_BlueprintPage::OnPurchasePlaneSuccess);
}

/// Lists the player's planes, and those of which he only has blueprints.
void PopPage_BlueprintPage::AnalyzeDisplayPlanes() {
    ownedPlanes.clear();
    notOwnedPlanes.clear();
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        if (!plane.IsOpen) continue;
        if (PlaneRecordMgr::Inst()->IsPlaneOwned(plane.ID))
            ownedPlanes.push_back(plane.ID);
        else if (BlueprintRecordMgr::Inst()->GetOwnBlueprint(plane.ID) > 0)
            notOwnedPlanes.push_back(plane.ID);
    }
    Han::SortPlaneDisplayOrder(ownedPlanes);
    Han::SortPlaneDisplayOrder(notOwnedPlanes);
    StandardModel()->HasOthers = !notOwnedPlanes.empty();
    StandardModel()->IsNewcomer = ownedPlanes.size() <= 2;
}

/// Creates one row in each frame when the page is opened first, so that it opens without a jolt.
Routine PopPage_BlueprintPage::Refresh() {
    // Goes by index and reads the size in each round, because a message between two frames can
    // rebuild these lists, which would leave an iterator invalid.
    for (size_t i = 0; i < ownedPlanes.size(); ++i) {
        BindPlaneInfo(static_cast<int>(i), ownedPlanes[i], true);
        co_await NextFrame();
    }
    for (size_t i = 0; i < notOwnedPlanes.size(); ++i) {
        BindPlaneInfo(static_cast<int>(i), notOwnedPlanes[i], false);
        co_await NextFrame();
    }
    RefreshLists();  // he may have got planes or blueprints meanwhile
    // Must follow RefreshLists, which may have moved the current plane to another place.
    TryFocus();
    if (circle) circle->SetActive(false);
    Tween::Between(
        this, StandardModel()->Alpha.Value, 1, [this](float alpha) { StandardModel()->Alpha = alpha; }, 0.2f)
        ->SetEase(Ease::Linear);
    // Set only at the end: until then OnPlanesChanged leaves the cards to this routine.
    IsInit = true;
}

void PopPage_BlueprintPage::RefreshLists() {
    RefreshItems(ownedPlanes, true);
    RefreshItems(notOwnedPlanes, false);
}

void PopPage_BlueprintPage::RefreshItems(const std::vector<Text>& planes, bool isOwned) {
    auto& items = isOwned ? StandardModel()->OwnPlane : StandardModel()->NoOwnedPlane;
    const int count = static_cast<int>(planes.size());
    for (int i = 0; i < count; ++i) BindPlaneInfo(i, planes[static_cast<size_t>(i)], isOwned);
    // Surplus cards are switched off, not removed. With five cards and three planes, those at 3
    // and 4 are switched off.
    for (int i = count; i < items.Count(); ++i) items.GetItem(i)->Active = false;
}

void PopPage_BlueprintPage::BindPlaneInfo(int place, const Text& planeCode, bool isOwned) {
    auto& items = isOwned ? StandardModel()->OwnPlane : StandardModel()->NoOwnedPlane;
    UIBinding::UIBindingHelper::GetItem(place, items)->SetUp(planeCode, isOwned);
    // The place counts within one list only, so TryFocus must choose the list by ownership again.
    if (planeCode == Han::Inst()->CurrentPlaneCode()) highlightIndex = place;
}

void PopPage_BlueprintPage::TryFocus() {
    const Text plane = Han::Inst()->CurrentPlaneCode();
    const bool hasBlueprints = BlueprintRecordMgr::Inst()->GetOwnBlueprint(plane) > 0;
    if (highlight) highlight->SetEnabled(hasBlueprints);
    if (!scroll) return;
    // An owned plane without blueprints has a card too, but it is neither marked nor scrolled to.
    if (!hasBlueprints) return scroll->SetVerticalPosition(1);
    const bool isOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(plane);
    SceneObject* list =
        TransformHelper::FindChild(scroll->Object(), isOwned ? "OwnedPlane" : "NotOwnedPlane");
    // The place comes from the model while the cards are looked up in the scene, so the index is
    // checked against the children that are really there.
    if (!list || highlightIndex >= list->ChildCount()) return;
    SceneObject* card = list->Child(highlightIndex);
    if (highlight) {
        highlight->Object()->SetParent(card, false);
        highlight->Object()->SetFirst();
    }
    ScrollRectExtend::Move2TargetPosition(scroll, card->Need<Rectangle>(), 1, {}, Ease::Linear);
}

void PopPage_BlueprintPage::OnUpgradePlaneSuccess(Text planeCode) {
    // Sets up the plane's card where it is, without sorting again, so the places of the others and
    // highlightIndex still hold.
    const Items& planes = StandardModel()->OwnPlane;
    for (int i = 0; i < planes.Count(); ++i)
        if (planes.GetItem(i)->BindPlaneCode() == planeCode) planes.GetItem(i)->SetUp(planeCode, true);
}

void PopPage_BlueprintPage::OnPlanesChanged() {
    AnalyzeDisplayPlanes();
    // During the first build the new lists are enough, since Refresh reads them in each round and
    // refills all cards at its end.
    if (IsInit) RefreshLists();
}
