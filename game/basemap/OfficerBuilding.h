#pragma once

#include "game/activities/OfficerProfile.h"
#include "game/basemap/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// The headquarters of an enemy officer. It is there while he can be fought, and as long as he owes the
/// player something.
class OfficerBuilding : public UGUIMapBuilding {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> LevelStatus;
    UIBinding::Property<engine::Text> TimeLeft;
    UIBinding::BoolProperty IsVisible;

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void RefreshUI();

protected:
    void OnTap() override;

    virtual const OfficerProfile& Record() const = 0;
    virtual const char* Page() const = 0;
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
