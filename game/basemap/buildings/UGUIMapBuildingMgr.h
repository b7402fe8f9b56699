#pragma once

#include <map>

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/common/MonoSingleton.h"

/// Shows on the world map what the player's record says: an object for each building, with the name of its
/// position.
class UGUIMapBuildingMgr : public MonoSingleton<UGUIMapBuildingMgr> {
public:
    static constexpr const char* BUILDING_POS_DrGhost = MapBuildingRecordMgr::DrGhostPos;
    static constexpr const char* BUILDING_POS_ColSato = MapBuildingRecordMgr::ColSatoPos;
    static constexpr const char* BUILDING_POS_LtGenVictor = MapBuildingRecordMgr::LtGenVictorPos;
    static constexpr const char* BUILDING_POS_CommonPayActivity = MapBuildingRecordMgr::CommonPayActivityPos;
    static constexpr const char* BUILDING_POS_LimitedTimeActivity =
        MapBuildingRecordMgr::LimitedTimeActivityPos;

    void Start() override { RefreshBuildings(); }
    void RefreshBuildings();

protected:
    void Construct() override;

private:
    struct Shown {
        engine::Text templateName;
        engine::Ref<UGUIMapBuilding> view;
    };

    void RemoveOld();
    void Show(MapBuilding& building);
    UGUIMapBuilding* Create(const MapBuilding& building);

    std::map<engine::Text, Shown> _shown;  // keys are positions
};
