#pragma once

#include "game/store/pages/BaseIAPItem.h"

/// A plane that the store sells for real money, with blueprints and some more.
class FestivalPushPlaneItem : public BaseIAPItem {
public:
    UIBinding::Property<engine::Text> ShortName;
    UIBinding::Property<engine::Text> PlaneBKG;
    UIBinding::Property<engine::Text> AdditionResIcon;
    UIBinding::IntProperty AdditionResAmount;
    UIBinding::IntProperty Blueprint;
    UIBinding::Property<engine::Text> BlueprintIcon;
    UIBinding::FloatProperty Scale;
    UIBinding::BoolProperty IsBuy;

    void SetUp(IAP::IAPProduct* product);
    void Click() override;
    void OnTapInfo();
    /// Shows the plane in the hangar when the player has bought it since the last call.
    void ShowIfBought();

private:
    engine::Text _wantedPlane = "";  // the one that he wanted to buy
};
