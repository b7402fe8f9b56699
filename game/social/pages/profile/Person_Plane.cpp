#include "game/social/pages/profile/Person_Plane.h"

#include "game/hangar/PlaneRecordMgr.h"

using namespace engine;
using enum PlaneCategory;

void Person_Plane::OnRefresh() {
    int count = 0;
    for (const PlaneCategory category : {C, B, A, S}) {
        const Text plane = PlaneRecordMgr::Inst()->GetCurrentCategoryPlane(category);
        if (!plane.IsEmpty()) UIBinding::UIBindingHelper::GetItem(count++, PlaneList)->Show(plane);
    }
    PlaneList.KeepFirst(count);
}
