#pragma once

#include "game/basemap/MapBuilding.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows what one of the player's bases produces, how fast, and how much it can hold.
class PopPage_MapResource : public AbstractPage {
public:
    struct Params {
        engine::Ref<MapBuilding_Boss> BuildingData;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> SpeedStr;
    UIBinding::Property<engine::Text> StorageStr;

    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
};
