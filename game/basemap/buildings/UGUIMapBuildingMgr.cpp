/*
 * Keeps the objects on the world map in step with the buildings in the player's record. A refresh
 * runs at the start and on each MSG_LoadMapRecord: it first drops objects whose building is gone
 * or needs another template, then goes through the record, creates what is missing and hands the
 * current data to each object that stands. The template name stored beside the view tells whether
 * an object still fits its building.
 */
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"

#include "engine/scene/Instantiate.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/common/Debugger.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"

using namespace engine;

namespace {

/// The template of a boss's base, which already looks like what it will produce.
Text TemplateOfBoss(const MapBuilding_Boss& boss) {
    if (!boss.IsCaptured()) return "UIMapBuilding_Boss";
    if (boss.posId == "bx1") return "UIMapBuilding_ResChip";
    if (boss.posId == "bx2") return "UIMapBuilding_ResPM";
    if (boss.posId == "bx3") return "UIMapBuilding_ResParts";
    return "UIMapBuilding_ResGold";
}

Text TemplateOf(const MapBuilding& building) {
    switch (building.buildingType) {
        case MapBuildingType::Normal:
            return "UIMapBuilding_Common";
        case MapBuildingType::Boss:
            return TemplateOfBoss(dynamic_cast<const MapBuilding_Boss&>(building));
        case MapBuildingType::DrGhost:
            return "UIMapBuilding_DrGhost";
        case MapBuildingType::ColSato:
            return "UIMapBuilding_ColSato";
        case MapBuildingType::LtGenVictor:
            return "UIMapBuilding_LtGenVictor";
        case MapBuildingType::CommonPayActivity:
            return "UIMapBuilding_CPA";
        case MapBuildingType::LimitedTimeActivity:
            return "UIMapBuilding_LTA";
        case MapBuildingType::Empty:
            break;
    }
    return nullptr;
}

}  // namespace

void UGUIMapBuildingMgr::Construct() {
    Listen(MessengerName::MSG_LoadMapRecord, &UGUIMapBuildingMgr::RefreshBuildings);
}

void UGUIMapBuildingMgr::RefreshBuildings() {
    RemoveOld();
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList()) Show(*building);
}

/// Removes buildings that are gone, or are of another kind now.
void UGUIMapBuildingMgr::RemoveOld() {
    std::erase_if(_shown, [](const auto& entry) {
        const auto& [posId, shown] = entry;
        const MapBuilding* building = MapBuildingRecordMgr::Inst()->GetMapBuilding(posId);
        // A captured boss keeps its type but changes its template. At "bx1", for example,
        // UIMapBuilding_Boss becomes UIMapBuilding_ResChip, so the old object goes here and Show
        // makes the new one.
        if (building && TemplateOf(*building) == shown.templateName) return false;
        shown.view->Object()->Destroy();
        return true;
    });
}

void UGUIMapBuildingMgr::Show(MapBuilding& building) {
    // The index adds an empty entry for a new position. If no object can be made, the entry is
    // taken out again below, so the next refresh makes another attempt.
    Shown& shown = _shown[building.posId];
    if (!shown.view) shown = {TemplateOf(building), Create(building)};
    if (shown.view)
        shown.view->SetBuildingData(&building);
    else
        _shown.erase(building.posId);
}

/// None when the map has no such position, or there is no template for the building.
UGUIMapBuilding* UGUIMapBuildingMgr::Create(const MapBuilding& building) {
    Vector3 place;
    if (!MapBuildingPosMgr::Inst()->TryGetPos(building.posId, place)) {
        Debugger::LogError(building.posId + " 位置不存在");
        return nullptr;
    }
    const auto found = Loader::UITemplateLoader(TemplateOf(building));
    if (!found) return nullptr;
    SceneObject* made = Instantiate(found->root, Object());
    // MapUIPage::OfferAnotherTry finds a base among the children of this object by this name.
    made->SetName(building.posId);
    made->SetPosition(place);
    return made->Need<UGUIMapBuilding>();
}
