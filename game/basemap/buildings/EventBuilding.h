#pragma once

#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// The building of an event on the world map. It looks every second whether the event is open, and opens its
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

    /// A text such as "Ends in 3h 20m"; `what` is a key.
    static engine::Text TimeTo(const char* what, double seconds);
};
