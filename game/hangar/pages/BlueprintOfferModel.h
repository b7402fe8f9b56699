#pragma once

#include "game/store/pages/BaseCostModel.h"

/// Base of the models of pages that sell blueprints for a plane: they show how many it needs.
class BlueprintOfferModel : public BaseCostModel {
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

protected:
    void ShowBlueprints(const engine::Text& planeCode, int amount, const Cost& cost);
};
