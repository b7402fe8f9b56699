#pragma once

#include "engine/ui/ScrollView.h"
#include "game/store/pages/BlueprintGiftItem.h"
#include "game/store/pages/FestivalGiftItem.h"
#include "game/store/pages/FestivalPushPlaneItem.h"
#include "game/store/pages/NewPlayerGiftItem.h"
#include "game/store/pages/PushPlaneItem.h"
#include "game/store/pages/SupplyBoxItem.h"
#include "game/store/pages/TeamGiftItem.h"
#include "game/ui/pages/AbstractMode.h"

/// The store's second tab. Each kind of offer has a section, which is shown while there are such offers.
class Store_GiftBagModel : public AbstractMode {
public:
    UIBinding::BoolProperty FestivalGiftOpen;
    UIBinding::Property<engine::Text> FestivalGiftTime;
    UIBinding::Property<engine::Text> FestivalGiftTitle;
    UIBinding::Property<engine::Text> ActIcon;
    UIBinding::BoolProperty FreeFestivalGiftCanBuy;
    UIBinding::IntProperty FreeFestivalGiftDiamond;
    UIBinding::IntProperty FreeFestivalGiftGold;
    UIBinding::Collection<FestivalGiftItem> FestivalGiftItemList;

    UIBinding::BoolProperty NewPlayerGiftOpen;
    UIBinding::Property<engine::Text> NewPlayerGiftTime;
    UIBinding::Collection<NewPlayerGiftItem> NewPlayerGiftItemList;

    UIBinding::BoolProperty FestivalPushPlaneOpen;
    UIBinding::Property<engine::Text> FestivalPushPlaneTitle;
    UIBinding::Property<engine::Text> FestivalPushPlaneTime;
    UIBinding::Collection<FestivalPushPlaneItem> FestivalPushPlaneItemList;

    UIBinding::BoolProperty PushPlaneOpen;
    UIBinding::Property<engine::Text> PushPlaneTime;
    UIBinding::Collection<PushPlaneItem> PushPlaneItemList;

    UIBinding::BoolProperty BlueprintGiftOpen;
    UIBinding::Property<engine::Text> BlueprintGiftTime;
    UIBinding::Collection<BlueprintGiftItem> BlueprintGiftItemList;

    UIBinding::Collection<SupplyBoxItem> SupplyBoxItemList;

    UIBinding::BoolProperty TeamGiftOpen;
    UIBinding::Collection<TeamGiftItem> TeamGiftItemList;

    /// Shows all sections anew. A fault in one doesn't keep the others from it.
    void Refresh();
    /// Shows how long the offers go on, and hides those that are over.
    void FreshTimesOnPage();
    void OnTapFreeFestivalGift();

private:
    void FestivalGiftRefresh();
    void NewPlayerGiftRefresh();
    void PlaneIapPackRefresh();
    void DailyPushPlaneRefresh();
    void BlueprintGiftRefresh();
    void SupplyBoxRefresh();
    void TeamGiftRefresh();
};

class Store_GiftBag : public PageWith<Store_GiftBagModel> {
public:
    struct Params {
        /// The section that is scrolled into view: 2 for the planes, otherwise its place in the list. 0
        /// begins at the top.
        int To = 0;
    };

    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::Rectangle> festivalPushPlane;

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override;

private:
    engine::Routine CountDown();
    engine::Routine ScrollMove(engine::Ref<engine::Rectangle> section);
};
