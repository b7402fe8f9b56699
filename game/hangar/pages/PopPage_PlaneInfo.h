/*
 * Declares a page that shows one plane and can sell it. The public properties are what the page
 * displays, and the private methods fill them from the plane code given in Params. The stored
 * offer links display and purchase: it is written with the price and used again when the player
 * taps to buy.
 */
#pragma once

#include "engine/ui/ScrollView.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/PlaneOffer.h"
#include "game/hangar/pages/AttrProgressModel.h"
#include "game/hangar/pages/LaterPrice.h"
#include "game/hangar/pages/PlaneAttrModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows everything about a plane. Planes that the player lacks can be bought here.
class PopPage_PlaneInfo : public AbstractPage {
public:
    struct Params {
        // An empty code is the default, so whoever opens the page has to name a plane.
        engine::Text planeCode = "";
        bool IsViewMode = false;  // without a button to buy the plane
    };

    UIBinding::Property<engine::Text> PlaneCodeStr;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> PlaneIntro;
    UIBinding::Property<engine::Text> Class;
    UIBinding::Property<engine::Text> Type;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> Tech;
    UIBinding::Property<engine::Text> Agility;
    UIBinding::Property<engine::Text> Armor;
    UIBinding::Property<engine::Text> MTrace;
    UIBinding::Property<engine::Text> CDmgRdc;
    // Holds a PlaneState as a number. In view mode it is Owner for whatever plane is shown.
    UIBinding::IntProperty CurPlaneState;
    UIBinding::Property<engine::Text> PlaneLockCondition;
    // The member has the same name as its type, so the type needs the leading :: here.
    engine::Ref<::LaterPrice> LaterPrice = engine::Make<::LaterPrice>();
    UIBinding::IntProperty CostVal;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::Collection<AttrProgressModel> AttrList;
    UIBinding::Collection<PlaneAttrModel> AttrList1;  // attributes of the plane itself
    UIBinding::Collection<PlaneAttrModel> AttrList2;  // attributes of its missiles
    UIBinding::Collection<PlaneAttrModel> AttrList3;  // attributes of its cannon
    UIBinding::Collection<PlaneAttrModel> AttrList4;
    UIBinding::Collection<PlaneAttrModel> AttrList5;
    // Copied from Params by Refresh. GetPlaneState depends on it, so it must be set before the
    // state is worked out.
    UIBinding::BoolProperty IsViewMode;

    // May be unset: OnBringIn tests it before it scrolls.
    engine::Ref<engine::ScrollView> scroll;

    void OnTapBuy();
    void ShowPlaneLockedPage() { PlaneOffer::ExplainLock(planeCode); }
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Refresh();
    void RefreshState();
    void RefreshAttr();
    PlaneState GetPlaneState() const;
    void OnPaid();

    engine::Text planeCode = "";
    // Replaced by each RefreshState. A purchase compares it with the current offer, so it must
    // stay the one from which CostVal and CostIcon were written.
    PlaneEtcInfoMgr::PurchaseInfo _offer;  // as the player reads it
};
