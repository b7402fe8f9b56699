#pragma once

#include "engine/input/GestureRecognizer.h"
#include "engine/ui/Rectangle.h"
#include "game/hangar/pages/AttrProgressModel.h"
#include "game/hangar/pages/LaterPrice.h"
#include "game/hangar/pages/MainPageItems.h"
#include "game/hangar/pages/ProfilePage.h"
#include "game/ui/binding/Collection.h"

/// The hangar's main page: it shows who plays and which plane is on the stand, and has the buttons to all
/// other pages.
class MainPage : public ProfilePage {
public:
    // The plane on the stand
    UIBinding::Property<engine::Text> CurrentPlaneShortName;
    UIBinding::Property<engine::Text> CurrentPlaneName;
    UIBinding::Property<engine::Text> CurPlaneClass;
    UIBinding::ColorProperty ClassBgColor;
    UIBinding::ColorProperty ClassTextColor;
    UIBinding::Property<engine::Text> CurPlaneType;
    UIBinding::Property<engine::Text> CurPlaneTypeIcon;
    UIBinding::IntProperty CurPlaneState;  // a PlaneState as a number
    UIBinding::Property<engine::Text> PlaneLockCondition;
    engine::Ref<::LaterPrice> LaterPrice = engine::Make<::LaterPrice>();
    UIBinding::IntProperty CostVal;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty NewUnlockPlane;  // whether the player has never looked at the plane
    UIBinding::Collection<AttrProgressModel> AttrList;

    // The plane's weapons. Advanced ones have a price for each battle.
    UIBinding::Property<engine::Text> MissileIcon;
    UIBinding::Property<engine::Text> MissileNum;
    UIBinding::BoolProperty MissileAdvance;
    UIBinding::Property<engine::Text> CannonIcon;
    UIBinding::Property<engine::Text> CannonNum;
    UIBinding::BoolProperty CannonAdvance;

    /// Whether the player has still to get the gift for his first purchase.
    UIBinding::BoolProperty FirstChargeVisible;

    // The other planes
    UIBinding::Collection<PlaneCategoryModel> PlaneCategoryList;
    UIBinding::Collection<IdxDotModel> PageIdxDots;

    /// The plane on the stand.
    engine::Text CurrentPlane;

    // These run when a button is tapped
    void ShowGameModePage();
    /// Opens the battles against others, if the player's reputation is good enough.
    void ShowChoosePvpPage();
    void OnTapCamera();
    void ShowAlterationPage();
    void OnTapPlaneInfo();
    void ShowBuyPlanePage();
    void ShowPlaneLockedPage();
    void ShowStorePage();
    void OnTapFristPurchase();
    /// Opens the leagues and the best players.
    void OnTapRank();
    /// Opens the chats of all players and of the player's team.
    void OnTapSocial();
    /// Opens the weapon page: tab 1 shows the missiles, 2 the cannons.
    void ClickWeapon(int tab);

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;

private:
    void Refresh();
    void OnPageDismissed(engine::Text pageName);

    void OnChangePlane(engine::Text planeCode);
    void DescribePlane();
    void ShowOffer();
    void RefreshNewUnlockPlaneFlag();
    void RefreshWeapon();

    void RefreshPlaneCategory();
    void OnPlaneCategorySelect(UIBinding::ItemContext* tab);
    void RefreshDots();
    engine::Routine ScaleDotAnim(engine::Ref<IdxDotModel> dot);
    void OnDotItemSelect(UIBinding::ItemContext* dot);

    void OnDoubleTapEvt(engine::TapGesture* gesture);

    PlaneCategory CurCategoryIndex = PlaneCategory::C;
    bool isFirstBringIn = true;  // since the hangar was opened
};
