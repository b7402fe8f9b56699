#include "game/activities/pages/PopPage_LtGenVictor.h"

#include "game/basemap/UGUIMapBuildingMgr.h"
#include "game/player/ProfileMgr.h"

namespace {

GM_LtGenVictorProfile& Victor() { return ProfileMgr::GM_LtGenVictorProfile(); }

}  // namespace

OfficerProfile& PopPage_LtGenVictor::Record() const { return Victor(); }

engine::Text PopPage_LtGenVictor::StoredPlane(PlaneCategory category) const {
    return LocalUserProfile::Inst()->GetChoosePlane_LtGenVictor(category);
}

const char* PopPage_LtGenVictor::Building() const { return UGUIMapBuildingMgr::BUILDING_POS_LtGenVictor; }

EventPage::Status PopPage_LtGenVictor::StatusInPeriod() const {
    if (!Victor().IsGotRewardBox()) return CanFight;
    return Victor().IsReceivedBox() ? Finished : CanTake;
}

void PopPage_LtGenVictor::OnTapReceive() {
    if (!IsFinishedBringIn() || State != CanTake) return;
    Victor().ReceiveLtGenVictorBox();
    Hide();
}
