/*
 * Gathers the nodes and components of the player's plane, fits the chosen model with weapons, pod,
 * effects and sound, and handles the cameras when the plane appears or is lost. ValidateNodes
 * finds the parts that belong to the plane itself, whereas SetUp copies those that come with the
 * model. SetUp has to run before Born, Die or WheelHeight, which use Model. During a battle,
 * AssemblyGunFire and the inherited AssemblyMissile are called again when a weapon is replaced.
 */
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Instantiate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/combat/TargetLockerManager.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/flight/aerobatics/PlayerAerobaticControl.h"
#include "game/battle/flight/effects/SpeedLineManager.h"
#include "game/battle/units/AppearanceControl.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/Extensions.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/planes/PlayerPlaneTemplateHierarchyKeeper.h"

using namespace engine;

::PlayerPlaneAction* PlayerPlaneHierarchyKeeper::PlayerPlaneAction() const {
    // Gives null both without a unit and when the unit's action is of another type.
    return UnitManager ? dynamic_cast<::PlayerPlaneAction*>(UnitManager->Action.Get()) : nullptr;
}

void PlayerPlaneHierarchyKeeper::ValidateNodes() {
    PlaneHierarchyKeeper::ValidateNodes();
    const auto find = [this](auto& component) {
        using T = std::remove_reference_t<decltype(*component)>;
        // The type to look for comes from the member that is passed in, so one lambda serves them
        // all. Members that are already set stay as they are.
        if (!component) component = Object()->Get<T>();
    };
    find(TargetLockerManager);
    find(PlayerControl);
    find(ExecuteOrder);
    find(SpeedControl);
    find(PlayerAutoPilot);
    find(PlayerAerobaticControl);
    find(SpeedLineManager);
    if (!ZoomCameraCombine) ZoomCameraCombine = Object()->GetInChildren<::ZoomCameraCombine>(true);
    if (!MainCamera) MainCamera = Object()->GetInChildren<Camera>(true);

    // The pairs hold references, so the loop below writes into the members themselves. Paths start
    // at Root and follow the nesting of the nodes, so renaming or moving a node in the scene means
    // changing its path here.
    const std::pair<const char*, Ref<SceneObject>&> nodes[] = {
        {"Fighter", Fighter},
        {"Fighter/FighterRotate", FighterRotate},
        {"Fighter/FighterRotate/AeroRotate", AeroRotate},
        {"Fighter/FighterRotate/AeroRotate/LayerX", LayerX},
        {"CameraOffset", CameraOffset},
        {"CameraOffset/CameraAero", CameraAero},
        {"PlayerTemp", PlayerTemp},
        {"CameraOffsetTemp", CameraOffsetTemp},
    };
    for (const auto& [path, node] : nodes)
        if (!node) node = Root->Find(path);
}

void PlayerPlaneHierarchyKeeper::SetUp(const Text& planeCode, const Text& planeName, const Text& templateName,
                                       const Text& cannonName, const Text& missileName,
                                       const PlayerPlaneTemplateHierarchyKeeper* model) {
    // The codes, the model and its mounts come first because the assembly steps read them:
    // missiles need PlaneCode for their scale, flashes need the guns, the pod needs Pod and Model,
    // and the rudders need TemplateName.
    PlaneCode = planeCode;
    PlaneName = planeName;
    TemplateName = templateName;
    Model = model->Object();
    CannonGun = model->CannonGun;
    CannonGun2 = model->CannonGun2;
    Wheel = model->Wheel;
    Pod = model->Pod;
    LeftMissiles = model->LeftMissiles;
    RightMissiles = model->RightMissiles;
    TL = model->TL;
    TR = model->TR;
    ShowWheel(false);
    AssemblyMissile(missileName);
    AssemblyGunFire(cannonName);
    AssemblyPod();
    SetUpRudders();
    AppearanceControl::EquipEngineInBattlefield(planeCode, Model);
    AppearanceControl::EquipAirFlow(Root);
    AppearanceControl::EquipTrail(this);
    AppearanceControl::EquipClimboutAirflow(Model);
    AppearanceControl::SetPlayerPlaneSize(Model, planeCode);
    AppearanceControl::SetPlayerPlaneColliderSize(Model);
    if (FlyAudioSource) FlyAudioSource->clip = UnitsAudioHelper::GetAudioClip("PlaneFlySound");
    // A loader found among the plane's own children takes precedence over the one of the model.
    if (!PlaneMaterialLoader) PlaneMaterialLoader = model->PlaneMaterialLoader;
    if (PlaneMaterialLoader) PlaneMaterialLoader->Load(planeName, true);
}

void PlayerPlaneHierarchyKeeper::AssemblyGunFire(const Text& cannonName) {
    CannonName = cannonName;
    const auto flash = Loader::GameEctTemplateLoader("GunFireA");
    const std::pair<Ref<SceneObject>&, Ref<SceneObject>&> guns[] = {{GunFire, CannonGun},
                                                                    {GunFire2, CannonGun2}};
    // Each gun gets its flash once, as a child that moves with it. The flash is the same for all
    // cannons, so a change of cannon only changes CannonName.
    for (const auto& [shown, gun] : guns)
        if (gun && !shown) shown = Instantiate(flash->root, gun);
}

void PlayerPlaneHierarchyKeeper::AssemblyPod() {
    if (!Pod) return;
    const Text equipment = EquipRecordMgr::Inst()->GetActiveEquipment(PlaneCode, EquipmentType::crane);
    // Without active equipment of this type the mount stays empty.
    if (equipment.IsEmpty()) return;
    const auto detail = EquipmentRecordIndexDetail::DissectToDetail(equipment);
    const Text podName = UIDataUtils::GetCraneTemplateName(detail.level, detail.effectIdx);
    const auto pod = Loader::PodTemplateLoader(podName);
    if (!pod) return;
    SceneObject* shown = Instantiate(pod->root, Pod);
    shown->SetLocalPosition(PlaneCodeMgr::Inst()->GetPlanePodPosition(podName));
    shown->SetLocalRotation({});
    // The pod gets the inverse of the scale that the model has at this moment, so a model at 0.5
    // gives 1 / 0.5 = 2. Only x is read, which presumes a model scaled evenly.
    shown->SetLocalScale(Vector3::One / Model->LocalScale().x);
}

void PlayerPlaneHierarchyKeeper::ShowWheel(bool isShown) {
    if (Wheel) Wheel->SetActive(isShown);
}

void PlayerPlaneHierarchyKeeper::StandOnWheels(bool isStanding) {
    ShowWheel(isStanding);
    // The box stays off until this is called with false, so that call is needed before the plane
    // can collide through it again.
    if (auto* box = Model->Get<BoxCollider>()) box->SetEnabled(!isStanding);
}

float PlayerPlaneHierarchyKeeper::WheelHeight() const {
    constexpr float OfModels = 2;  // all planes have wheels of this height
    // The height grows with the model: a y scale of 1.5 gives 2 * 1.5 = 3.
    return OfModels * Model->Scale().y;
}

void PlayerPlaneHierarchyKeeper::ResetFighter() { Extensions::LocalIdentity(Fighter); }

Vector3 PlayerPlaneHierarchyKeeper::GetMissileScale(const Text& missileName) const {
    const PlaneCodeMgr* planes = PlaneCodeMgr::Inst();
    // A missile scale of 1.2 on a plane displayed at 0.5 gives 2.4, which the plane's scale brings
    // back to 1.2.
    return planes->GetPlaneMissileScale(missileName) / planes->GetPlaneDisplayScale(PlaneCode);
}

void PlayerPlaneHierarchyKeeper::Born(bool revive) {
    // Whether this is a revival matters only to the entrance animation below.
    PlaneHierarchyKeeper::Born(false);
    // The camera node must be back under Root before its local values are reset, since these are
    // relative to its parent. Under another parent, the reset would put it in the wrong place.
    CameraOffset->SetParent(Root);
    for (SceneObject* node : {Fighter.Get(), FighterRotate.Get(), AeroRotate.Get(), LayerX.Get(),
                              CameraOffset.Get(), CameraAero.Get(), PlayerTemp.Get(), CameraOffsetTemp.Get()})
        Extensions::LocalIdentity(node);
    Model->SetLocalRotation({});
    // Without an entrance manager the plane simply starts in the pose that was just reset.
    if (!EnterAnimMgr::Exist()) return;
    auto* entrance = EnterAnimMgr::Inst();
    entrance->StartRoutine(entrance->PlayPlayerBeginAnim(revive));
}

void PlayerPlaneHierarchyKeeper::Die() {
    // The view has to be left first, because the base call destroys or hides the object, while
    // LeaveView still needs the model's position and the plane's camera.
    if (CameraManager::Exist()) LeaveView();
    PlaneHierarchyKeeper::Die();
}

void PlayerPlaneHierarchyKeeper::LeaveView() {
    CameraManager* cameras = CameraManager::Inst();
    const Camera* seenBy = cameras->CurrentCamera();
    const bool isSeen = seenBy == MainCamera;
    // The explosion is made only when the current camera is the plane's own, and it faces along
    // that camera's view. The switch to the temporary camera happens in either case and is told
    // which one it was.
    if (isSeen) ExplosionManager::BigExplosionPlayer(Model->Position(), seenBy->Object()->Forward());
    cameras->ChangeToTempCamera(isSeen);
}
