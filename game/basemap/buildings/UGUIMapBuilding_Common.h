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
    UIBinding::BoolProperty IsNew;  // whether the base was never attacked

    /// Whether the player should come here next. It stands out among the others.
    UIBinding::BoolProperty IsNext;

    void SetBuildingData(MapBuilding* building) override;
    /// The map closes, so no battle begins any more.
    void OnDisabled() override;
    const MapBuilding_Common* BuildingData() const { return buildingData; }

    /// Flies to the base and starts its battle, unless another battle is just beginning or the map is closed.
    void FocusThenStartBattle();
    static bool IsBattleBeginning() { return *_attacked; }

protected:
    void OnTap() override;

private:
    engine::Routine WaitForFocusFinishAndThenStartBattle();
    void StartBattle();

    engine::Ref<MapBuilding_Common> buildingData;

    /// The base whose battle is beginning.
    inline static engine::PerRun<engine::Ref<UGUIMapBuilding_Common>> _attacked;
};
