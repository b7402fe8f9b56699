#include "game/activities/pages/PopPage_ColSato.h"

#include "game/basemap/UGUIMapBuildingMgr.h"
#include "game/player/ProfileMgr.h"

void PopPage_ColSato::OnCreate() {
    profile = &ProfileMgr::GM_ColSatoProfile();
    OfficerPage::OnCreate();
}

engine::Text PopPage_ColSato::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_ColSato(category);
}

const char* PopPage_ColSato::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_ColSato; }

OfficerPage::Status PopPage_ColSato::StatusInPeriod() const {
    return profile->Stage() < profile->Rules().MaxStage() ? CanFight : Finished;
}
