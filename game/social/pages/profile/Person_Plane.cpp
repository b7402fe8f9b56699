#include "game/social/pages/profile/Person_Plane.h"

#include "game/hangar/PlaneRecordMgr.h"

using namespace engine;
using enum PlaneCategory;

void Person_Plane::OnRefresh() {
    std::vector<Text> planes;
    for (const PlaneCategory category : {C, B, A, S})
        if (const Text plane = PlaneRecordMgr::Inst()->GetCurrentCategoryPlane(category); !plane.IsEmpty())
            planes.push_back(plane);
    PlaneList.Fill(planes, &UGUICommonPlaneModel::Show);
}
