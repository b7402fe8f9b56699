#pragma once

#include "game/basemap/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// Where Doctor Ghost builds his planes. It is there once the player's level lets him in.
class UGUIMapBuilding_DrGhost : public UGUIMapBuilding {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Level;
    UIBinding::BoolProperty IsVisible;

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void RefreshUI();

protected:
    void OnTap() override;
};
