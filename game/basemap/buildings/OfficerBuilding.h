#pragma once

#include "game/activities/OfficerProfile.h"
#include "game/basemap/buildings/EventBuilding.h"

/// The headquarters of an enemy officer. It is there while he can be fought, and as long as he owes the
/// player something.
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
