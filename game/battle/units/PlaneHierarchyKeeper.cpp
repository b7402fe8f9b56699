/*
 * Finds a plane's components, sounds its engine from birth to death, and fits its model with
 * rudder angles and missiles. SetUpRudders needs TemplateName, and AssemblyMissile needs PlaneCode
 * and the mounts, so these must be filled in before either is called. The missiles made for each
 * side are remembered, so that a later call can replace them.
 */
#include "game/battle/units/PlaneHierarchyKeeper.h"

#include "engine/scene/Instantiate.h"
#include "game/battle/flight/effects/PlaneRudderAngleDataMgr.h"
#include "game/battle/flight/effects/RudderAnimation.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void PlaneHierarchyKeeper::ValidateNodes() {
    UnitHierarchyKeeper::ValidateNodes();
    if (!PlaneMaterialLoader) PlaneMaterialLoader = Object()->GetInChildren<::PlaneMaterialLoader>(true);
    if (!FlyAudioSource) FlyAudioSource = Object()->Get<AudioSource>();
    if (!Motion) Motion = Object()->Get<PlaneMotion>();
}

void PlaneHierarchyKeeper::Born(bool revive) {
    if (FlyAudioSource && ProfileMgr::LocalSettings().SoundOn()) FlyAudioSource->Play();
}

void PlaneHierarchyKeeper::Die() {
    if (FlyAudioSource) FlyAudioSource->Stop();
    DestroyOrHideObject();
}

// A model without rudders returns before the lookup, so a missing entry is an error only for a
// model that has rudders to set.
void PlaneHierarchyKeeper::SetUpRudders() {
    const auto rudders = Object()->GetAllInChildren<RudderAnimation>(true);
    if (rudders.empty()) return;
    const RudderAngle* angle = PlaneRudderAngleDataMgr::Inst()->GetRudderAngle(TemplateName);
    if (!angle) return Log::Error("PlaneRudderAngleDataMgr not contain : " + TemplateName);
    for (RudderAnimation* rudder : rudders) rudder->SetUp(*angle);
}

void PlaneHierarchyKeeper::AssemblyMissile(const Text& missileName) {
    if (!LeftMissiles.front() || !RightMissiles.front()) return;
    MissileName = missileName;
    const auto missile = Loader::MissileTemplateLoader(
        PlaneCodeMgr::Inst()->GetMissileTemplateNameWithPlaneCode(PlaneCode, missileName));
    // Without a template, what hangs on the mounts stays there.
    if (!missile) return;
    const auto hang = [&](Ref<SceneObject>& shown, SceneObject* mount) {
        // CreatMissileMode names each object after its missile, and that name is compared here.
        // The same kind is kept, while another kind is destroyed before its successor takes the
        // mount.
        if (shown && shown->Name() == missileName) return;
        if (shown) shown->Destroy();
        shown = CreatMissileMode(missileName, missile->root, mount, GetMissileScale(missileName));
    };
    hang(LeftMissileModes.front(), LeftMissiles.front());
    hang(RightMissileModes.front(), RightMissiles.front());
}

SceneObject* PlaneHierarchyKeeper::CreatMissileMode(const Text& missileName, const SceneObject* missile,
                                                    SceneObject* mount, const Vector3& scale) {
    SceneObject* made = Instantiate(missile, mount);
    made->SetName(missileName.Str());
    made->SetLocalPosition({});
    made->SetLocalAngles({});
    made->SetLocalScale(scale);
    return made;
}
