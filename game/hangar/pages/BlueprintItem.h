/*
 * Holds what one row shows, written by SetUp and read by the bindings; SetUp has to run before a
 * tap or BindPlaneCode has a plane to work with.
 */
#pragma once

#include "game/ui/binding/ItemContext.h"

/// A plane in the list of blueprints. A tap opens the page for its next level.
class BlueprintItem : public UIBinding::ItemContext {
public:
    UIBinding::BoolProperty Active;
    UIBinding::Property<engine::Text> PlaneSprite;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> FillIcon;
    // From 0 to 1; surplus blueprints don't push it past 1.
    UIBinding::FloatProperty ProgressSlider;
    UIBinding::Property<engine::Text> UpgradeBlueprintProgressHint;
    UIBinding::Property<engine::Text> HandleIcon;
    UIBinding::BoolProperty HandleActive;
    UIBinding::Property<engine::Text> LevelSprite;
    UIBinding::Property<engine::Text> PlaneLevelHint;
    UIBinding::ColorProperty CategoryColor;
    UIBinding::Property<engine::Text> CategorySprite;
    // Ignores ownership, unlike CanUpgrade, and is false at the highest level.
    UIBinding::BoolProperty IsBpEnough;
    UIBinding::BoolProperty CanUpgrade;
    UIBinding::ColorProperty UpgradeBlueprintProgressColor;
    UIBinding::BoolProperty IsOwned;

    const engine::Text& BindPlaneCode() const { return _planeCode; }

    void SetUp(const engine::Text& planeCode, bool isOwned);
    void Click() override;

private:
    engine::Text _planeCode;
};
