#pragma once

#include "engine/core/PerRun.h"
#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// An enemy's base on the world map, or a boss's that is not beaten yet. The player attacks it from here.
class UGUIMapBuilding_Common : public UGUIMapBuilding {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> BuildingSprite;
    UIBinding::BoolProperty IsNew;  // it was never attacked

    void SetBuildingData(MapBuilding* building) override;
    const MapBuilding_Common* BuildingData() const { return buildingData; }

    /// One battle at a time: another one that is just beginning goes on.
    void FocusThenStartBattle();

protected:
    void OnTap() override;

private:
    engine::Routine WaitForFocusFinishAndThenStartBattle();
    void StartBattle();

    engine::Ref<MapBuilding_Common> buildingData;

    /// Whose battle is beginning. It is gone with the hangar's scene.
    inline static engine::PerRun<engine::Ref<UGUIMapBuilding_Common>> _attacked;
};
