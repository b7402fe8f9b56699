#pragma once

#include "game/store/pages/BaseCostModel.h"

/// Asks before the player buys blueprints for a plane that the store offers.
class PopPage_BlueprintGiftConfirmPageModel : public BaseCostModel {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::IntProperty Time;  // the number of blueprints
    UIBinding::Property<engine::Text> CategorySprite;
    UIBinding::Property<engine::Text> PlaneSprite;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::FloatProperty ProgressSlider;
    UIBinding::Property<engine::Text> FillIcon;
    UIBinding::Property<engine::Text> UpgradeBlueprintProgressHint;
    UIBinding::BoolProperty HandleActive;
    UIBinding::Property<engine::Text> HandleIcon;
    UIBinding::BoolProperty CanUpgrade;

    void OnCreated() override;
    void ShowOffer(const engine::Text& planeCode, int amount, const Cost& cost,
                   engine::Callable<void()> action);
    void OnTapPurchase();

private:
    void OnPaid();

    engine::Callable<void()> onTapPurchase;
};

class PopPage_BlueprintGiftConfirmPage : public PageWith<PopPage_BlueprintGiftConfirmPageModel> {
public:
    struct Params {
        engine::Text PlaneCode;
        ::Cost Cost;
        int Amount;
        engine::Callable<void()> Action;  // called after the payment
    };

protected:
    void OnBringIn() override;
};
