/*
 * Ties the shared officer page to the Colonel Sato record, its stored plane and its building on
 * the map.
 */
#include "game/activities/pages/PopPage_ColSato.h"

#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

GM_ColSatoProfile& PopPage_ColSato::Record() const { return ProfileMgr::GM_ColSatoProfile(); }

engine::Text PopPage_ColSato::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_ColSato(category);
}

const char* PopPage_ColSato::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_ColSato; }

EventPage::Status PopPage_ColSato::StatusInPeriod() const {
    // The last stage counts as finished once it is reached: with a MaxStage of 5, stage 4 can
    // fight and 5 is Finished.
    return Record().Stage() < Record().MaxStage() ? CanFight : Finished;
}

void PopPage_ColSato::OnTapChoosePlane() {
    if (!MatchingStatus) OfficerPage::OnTapChoosePlane();
}
