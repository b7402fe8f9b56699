#pragma once

#include "game/basemap/buildings/EventBuilding.h"

/// The building of the battles against Doctor Ghost. It appears when the player's level is high enough.
class UGUIMapBuilding_DrGhost : public EventBuilding {
public:
    void Start() override;
    void RefreshUI() override;

protected:
    const char* Page() const override { return "PopPage_DrGhost"; }
};
