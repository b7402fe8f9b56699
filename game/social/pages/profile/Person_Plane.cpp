#include "game/social/pages/profile/Person_Plane.h"

#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;
using enum PlaneCategory;

/// A plane of S2 stands in the place of S: both are one choice.
void Person_Plane::OnRefresh() {
    std::vector<Text> planes;
    for (const PlaneCategory category : {C, B, A, S})
        if (const Text plane = ProfileMgr::LocalUserProfile().GetCurrentPlane(category);
            PlaneRecordMgr::Inst()->IsPlaneOwned(plane))
            planes.push_back(plane);
    PlaneList.Fill(planes, &UGUICommonPlaneModel::Show);
}
