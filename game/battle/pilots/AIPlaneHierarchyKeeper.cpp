/*
 * Completes, dresses and voices a computer's plane. ValidateNodes fills in references that the
 * template left open; SetUp then fits trails, look, missiles and rudders to these nodes and
 * prepares the flying sound. Update plays that sound, louder and higher the nearer the plane is to
 * the AudioManager's object.
 */
#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"

#include <algorithm>

#include "game/audio/AudioManager.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/units/AppearanceControl.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void AIPlaneHierarchyKeeper::ValidateNodes() {
    // A template that was copied into this one may have set Model to a node that is not the model here.
    if (!Model || Model == Object()) Model = Object()->Find("Fighter");
    // Model is settled before this, and the mounts below are searched under it.
    PlaneHierarchyKeeper::ValidateNodes();
    if (!Control) Control = Object()->Get<AIControl>();
    // The pairs hold references, so an assignment in the loop changes the member itself, although
    // the array is const. Mounts that are already set stay as they are.
    const std::pair<const char*, Ref<SceneObject>&> mounts[] = {
        {"TL", TL}, {"TR", TR}, {"ML", LeftMissiles.front()}, {"MR", RightMissiles.front()}};
    for (const auto& [name, mount] : mounts)
        if (!mount) mount = Model->Find(name);
}

void AIPlaneHierarchyKeeper::SetUp(const Text& planeCode, const Text& planeName, const Text& templateName,
                                   SpecificType specificType, const Text& cannon, const Text& missile) {
    PlaneCode = planeCode;
    PlaneName = planeName;
    TemplateName = templateName;
    // Trails need both mounts; a plane that lacks one flies without them.
    if (TL && TR) AppearanceControl::EquipTrail(this);
    // Kinds other than these two get no model parameters here.
    if (specificType == SpecificType::Planes) AppearanceControl::SetAiPlaneModelParam(Root, planeCode);
    if (specificType == SpecificType::RobotPlanes)
        AppearanceControl::SetRobotPlaneModelParam(Root, planeCode);
    AssemblyMissile(missile);
    SetUpRudders();
    if (FlyAudioSource) SetUpFlySound();
    if (PlaneMaterialLoader) PlaneMaterialLoader->Load(planeName, false);
}

void AIPlaneHierarchyKeeper::SetUpFlySound() {
    FlyAudioSource->clip = UnitsAudioHelper::GetAudioClip("PlaneFlySound");
    FlyAudioSource->mute = !ProfileMgr::LocalSettings().SoundOn();
    // Starts silent, and Update raises the volume by distance. The full volume is kept in
    // _originalVolume, because the source's own volume is overwritten in each frame that plays.
    FlyAudioSource->volume = 0;
    _originalVolume = UnitsAudioHelper::GetAudioVolume("PlaneFlySound");
}

void AIPlaneHierarchyKeeper::Update() {
    constexpr float SquaredRange = 800 * 800;
    if (!FlyAudioSource || _originalVolume < 0.001f || !AudioManager::Exist() ||
        !ProfileMgr::LocalSettings().SoundOn() || EnterAnimMgr::IsPlayingNow() || BattleManager::IsGameOver())
        return;
    const Vector3 way = AudioManager::Inst()->Object()->Position() - Object()->Position();
    // Works on squared lengths and so needs no root. At a distance of 400 the result is 1 - 160000
    // / 640000 = 0.75; from 800 on it is 0.
    const float nearness = std::clamp(1 - way.SquaredLength() / SquaredRange, 0.0f, 1.0f);
    FlyAudioSource->volume = _originalVolume * nearness;
    // Pitch follows the volume just set: at 0.5 and a motion speed of 1 it is 1, and it sinks
    // towards 0.5 as the plane goes away. Without Motion the factor is 1.
    FlyAudioSource->pitch = (FlyAudioSource->volume + 0.5f) * (Motion ? Motion->speed : 1);
    if (!FlyAudioSource->IsPlaying()) FlyAudioSource->Play();
}

void AIPlaneHierarchyKeeper::Die() {
    PlaneHierarchyKeeper::Die();
    // Takes place and direction from the model, which carries the bank, and not from the root.
    ExplosionManager::BigExplosion(Model->Position(), Model->Forward());
}
