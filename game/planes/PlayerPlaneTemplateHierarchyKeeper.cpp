/*
 * Finds mounts among the nodes of the plane's model and attaches missiles and a pod to them.
 * SetMissile also marks the missiles as shared, which makes OnDestroyed release them.
 */
#include "game/planes/PlayerPlaneTemplateHierarchyKeeper.h"

#include "engine/scene/Scenes.h"
#include "game/config/PlaneCodeMgr.h"

using namespace engine;

namespace {

void Hang(SceneObject* thing, SceneObject* mount, const Vector3& position, const Vector3& scale) {
    thing->SetActive(true);
    thing->SetParent(mount, false);
    thing->SetLocalPosition(position);
    thing->SetLocalAngles({});
    thing->SetLocalScale(scale);
}

}  // namespace

void PlayerPlaneTemplateHierarchyKeeper::OnFilled() {
    // Each pair refers to a field, so the loop below writes the node into the field itself; a
    // place that is already set stays.
    const std::pair<const char*, Ref<SceneObject>&> places[] = {
        {"DC", Pod},
        {"CannonGun", CannonGun},
        {"CannonGun2", CannonGun2},
        {"Lz", Wheel},
        {"ML0", LeftMissiles[0]},
        {"ML1", LeftMissiles[1]},
        {"MR0", RightMissiles[0]},
        {"MR1", RightMissiles[1]},
        {"TL", TL},
        {"TR", TR},
    };
    for (const auto& [name, place] : places)
        if (!place) place = Object()->Find(name);
    if (!PlaneMaterialLoader) PlaneMaterialLoader = Object()->GetInChildren<::PlaneMaterialLoader>(true);
}

void PlayerPlaneTemplateHierarchyKeeper::OnDestroyed() {
    if (!_sharesMissiles || Scenes::IsQuitting()) return;
    // Detaching shortens the list of children, so child 0 is taken until none is left.
    for (const Nodes& side : {LeftMissiles, RightMissiles})
        for (const auto& mount : side)
            while (mount && mount->ChildCount() > 0) mount->Child(0)->SetParent(nullptr);
}

// Needs two missiles, left and right; if either mount is missing, both are hidden. Dividing by the
// plane's scale cancels it: a missile scale of 1 on a plane scaled by 2 becomes 0.5. Only x is
// read, so the plane's scale must be even and not 0.
void PlayerPlaneTemplateHierarchyKeeper::SetMissile(const Text& missileCode, const Nodes& missiles) {
    _sharesMissiles = true;
    SceneObject* mounts[] = {LeftMissiles[0], RightMissiles[0]};
    // Missiles have the same size on a plane that is scaled.
    const Vector3 scale = PlaneCodeMgr::Inst()->GetPlaneMissileScale(missileCode) / Object()->LocalScale().x;
    for (size_t i = 0; i < 2; ++i)
        if (mounts[0] && mounts[1])
            Hang(missiles[i], mounts[i], {}, scale);
        else
            missiles[i]->SetActive(false);
}

void PlayerPlaneTemplateHierarchyKeeper::SetPod(const Text& podName, SceneObject* pod) {
    if (!Pod) return pod->SetActive(false);
    Hang(pod, Pod, PlaneCodeMgr::Inst()->GetPlanePodPosition(podName),
         Vector3::One / Object()->LocalScale().x);
}
