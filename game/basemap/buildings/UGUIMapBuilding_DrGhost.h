#pragma once

#include "game/basemap/buildings/EventBuilding.h"

/// Where Doctor Ghost builds his planes. It is there once the player's level lets him in.
class UGUIMapBuilding_DrGhost : public EventBuilding {
public:
    void Start() override;
    void RefreshUI() override;

protected:
    const char* Page() const override { return "PopPage_DrGhost"; }
};
