/*
 * Shows the stock of one of the player's bases and lets the player collect it or open the page
 * with details. BindBuilding chooses the base, and until then the taps and stock updates do
 * nothing. DetectResourceAmount writes the stock and switches the blinking, both on binding and
 * through the call scheduled in OnBringIn.
 */
#include "game/basemap/pages/UGUIMapDialog_Resource.h"

#include "engine/tween/Animate.h"
#include "game/basemap/pages/PopPage_MapResource.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void UGUIMapDialog_Resource::OnBringIn() {
    AbstractBubble::OnBringIn();
    UGUIMapController::IgnoreFinger(this);
    CallLater({this, &UGUIMapDialog_Resource::DetectResourceAmount}, 0, 1);
}

void UGUIMapDialog_Resource::OnRefreshInFact() {
    if (!Param.ContainsKey("pos") || !Param.ContainsKey("size")) return HideOnceShown();
    const auto told = Param.As<Params>();
    changePivot = true;
    SetFinalPos(told.pos, told.size, BubbleDirection::None);
}

void UGUIMapDialog_Resource::OnDismiss() {
    CancelCalls();
    AbstractBubble::OnDismiss();
}

void UGUIMapDialog_Resource::BindBuilding(UGUIMapBuilding_Resource* building) {
    buildingItem = building;
    Title = building->Name;
    Icon = building->Icon;
    DetectResourceAmount();
}

void UGUIMapDialog_Resource::DetectResourceAmount() {
    if (!buildingItem) return;
    // Capped for display: 130 calculated with a capacity of 100 reads "100 / 100".
    const int amount = std::min(buildingItem->CalcResourceAmount(), buildingItem->Capacity());
    Stock = Format("{0:N0} / {1:N0}", amount, buildingItem->Capacity());
    if (amount > 0) {
        // The blink may be stopped at any transparency, so the full colour is set afterwards.
        if (iconTween) iconTween->Kill();
        icon->SetColor(Color::White);
    } else if (!iconTween || !iconTween->IsPlaying()) {
        // Begins only if no blink is playing, as a restart at each update would throw the picture
        // back to transparent.
        icon->SetColor(Color::White.WithAlpha(0));
        iconTween = Animate::Fade(icon, 1, 1);
        iconTween->SetLoops(-1, LoopMode::BackAndForth);
    }
}

void UGUIMapDialog_Resource::OnTapCollect() {
    if (!buildingItem) return;
    buildingItem->CollectResource();
    // Binding again updates the stock and the blinking at once.
    BindBuilding(buildingItem);
}

void UGUIMapDialog_Resource::OnTapInfo() {
    if (!buildingItem) return;
    Hide();
    PageMgr::ShowPopPage<PopPage_MapResource>(Ref(buildingItem->BuildingData()));
}
