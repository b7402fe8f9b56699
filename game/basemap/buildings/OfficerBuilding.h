#pragma once

#include "game/activities/OfficerProfile.h"
#include "game/basemap/buildings/EventBuilding.h"

/// The building of an event against an enemy officer. It is shown while the event is open, or while the
/// player can still take rewards.
class OfficerBuilding : public EventBuilding {
public:
    void Start() override;
    void RefreshUI() override;

protected:
    virtual const OfficerProfile& Record() const = 0;
};

class UGUIMapBuilding_ColSato : public OfficerBuilding {
protected:
    const OfficerProfile& Record() const override;
    const char* Page() const override { return "PopPage_ColSato"; }
};

class UGUIMapBuilding_LtGenVictor : public OfficerBuilding {
protected:
    const OfficerProfile& Record() const override;
    const char* Page() const override { return "PopPage_LtGenVictor"; }
};
