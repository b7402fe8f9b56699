#pragma once

#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// Where an event of the world map takes place. It looks every second whether it is open, and leads to its
/// page.
class EventBuilding : public UGUIMapBuilding {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> LevelStatus;
    UIBinding::Property<engine::Text> TimeLeft;
    UIBinding::BoolProperty IsVisible;

    void OnEnabled() override;
    void OnDisabled() override;

    virtual void RefreshUI() = 0;

protected:
    void OnTap() override;

    virtual const char* Page() const = 0;
    virtual PageParam ParamForPage() const { return {}; }

    /// "Ends in 3h 20m"; the text is a key.
    static engine::Text TimeTo(const char* what, double seconds);
};
