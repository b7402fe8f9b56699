#pragma once

#include <map>

#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/common/MonoSingleton.h"

/// Shows on the world map what the player's record says: an object for each building, with the name of its
/// position.
class UGUIMapBuildingMgr : public MonoSingleton<UGUIMapBuildingMgr> {
public:
    // Where activities have their buildings.
    static constexpr const char* BUILDING_POS_DrGhost = "v3";
    static constexpr const char* BUILDING_POS_ColSato = "v4";
    static constexpr const char* BUILDING_POS_LtGenVictor = "v5";
    static constexpr const char* BUILDING_POS_CommonPayActivity = "v6";
    static constexpr const char* BUILDING_POS_LimitedTimeActivity = "v7";

    void Start() override { RefreshBuildings(); }
    void RefreshBuildings();

protected:
    void Construct() override;
    void Release() override;

private:
    struct Shown {
        engine::Text templateName;
        engine::Ref<UGUIMapBuilding> view;
    };

    void RemoveOld();
    void Show(MapBuilding& building);
    UGUIMapBuilding* Create(const MapBuilding& building);

    std::map<engine::Text, Shown> _shown;  // by position
};
