/*
 * Holds the codes of the owned planes in the order in which they were added, and checks the
 * player's choices against that list. AddPlaneToOwnerPlanes is the one way into it and keeps out
 * duplicates and codes that are not valid. The choices themselves lie in the local user profile,
 * which may name a plane that is not owned, so they are checked again when read.
 */
#include "game/hangar/PlaneRecordMgr.h"

#include "engine/data/Json.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void PlaneRecordMgr::LoadOwnerPlanesRecord(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    const auto* planes = record.As<Json::List>();
    if (!planes) return;
    // The old planes go only now, after the record has proved to be a list.
    _ownerPlanes.clear();
    for (const Json& plane : *planes) AddPlaneToOwnerPlanes(plane.ToText());
}

void PlaneRecordMgr::AddPlaneToOwnerPlanes(const Text& planeCode) {
    if (!IsPlaneOwned(planeCode) && PlaneEtcInfoMgr::Inst()->IsValidPlane(planeCode))
        _ownerPlanes.push_back(planeCode);
}

void PlaneRecordMgr::AddPlaneAfterPurchaseSuccess(const Text& planeCode) {
    AddPlaneToOwnerPlanes(planeCode);
    // Sent after the plane was added, so that listeners find it among the owned ones.
    Messenger::Broadcast(MessengerName::MSG_PurchasePlaneSuccess, planeCode);
}

int PlaneRecordMgr::GetOwnedPlaneIdx(const Text& planeCode) const {
    const auto found = std::ranges::find(_ownerPlanes, planeCode);
    return found != _ownerPlanes.end() ? static_cast<int>(found - _ownerPlanes.begin()) : -1;
}

void PlaneRecordMgr::BackupOwnedPlane(std::vector<Text>& planes) const {
    planes.insert(planes.end(), _ownerPlanes.begin(), _ownerPlanes.end());
}

Text PlaneRecordMgr::CurrentPlane() const {
    const Text plane = ProfileMgr::LocalUserProfile().CurrentPlane();
    return IsPlaneOwned(plane) ? plane : "C01";
}

void PlaneRecordMgr::SetCurrentPlane(const Text& planeCode) {
    if (!IsPlaneOwned(planeCode)) return;
    LocalUserProfile& choices = ProfileMgr::LocalUserProfile();
    choices.SetCurrentPlane(planeCode);
    // The category keeps a choice of its own, which stays when the player later flies a plane of
    // another category.
    choices.SetCurrentPlane(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode), planeCode);
}

Text PlaneRecordMgr::GetCurrentCategoryPlane(PlaneCategory category) const {
    const Text plane = ProfileMgr::LocalUserProfile().GetCurrentPlane(category);
    // A plane of S2 is stored as the choice for S.
    return IsPlaneOwned(plane) && PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane) == category ? plane : "";
}
