/*
 * Ties the shared officer page to the General Victor record and adds the taking of its chest.
 */
#include "game/activities/pages/PopPage_LtGenVictor.h"

#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

GM_LtGenVictorProfile& PopPage_LtGenVictor::Record() const { return ProfileMgr::GM_LtGenVictorProfile(); }

engine::Text PopPage_LtGenVictor::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_LtGenVictor(category);
}

const char* PopPage_LtGenVictor::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_LtGenVictor; }

EventPage::Status PopPage_LtGenVictor::StatusInPeriod() const {
    // Two flags give three states: no box yet is CanFight, a box not yet received is CanTake, a
    // received one is Finished.
    if (!Record().IsGotRewardBox()) return CanFight;
    return Record().IsReceivedBox() ? Finished : CanTake;
}

void PopPage_LtGenVictor::OnTapReceive() {
    // When ShowWaitingReward returns true the tap ends here, with the box not booked and the page
    // still open.
    if (!IsFinishedBringIn() || State != CanTake || ShowWaitingReward()) return;
    Record().ReceiveLtGenVictorBox();
    Hide();
}
