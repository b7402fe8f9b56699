/*
 * Turns a table that describes a unit into an object in the scene. The creating methods settle the
 * unit's kinds in the table, have a template copied to the table's position and, as the last step,
 * hand the table to the UnitManager of the new unit. CreateUnit chooses by specificType among the
 * methods for units that are not players. Mirror players, virtual players and NPC planes share one
 * path through MakeAIPlane. A missing template travels through the later steps as null, but the
 * table keeps the kinds already written to it.
 */
#include "game/battle/units/UnitObjectCreator.h"

#include "engine/scene/Instantiate.h"
#include "game/battle/combat/FighterOnTrigger.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/SyncRatation.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Extensions.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/planes/PlayerPlaneTemplateHierarchyKeeper.h"

using namespace engine;

namespace {

// The rotation is a vector of Euler angles, which Place turns into a quaternion.
Coord CoordOf(const RoomTable& parameters) {
    return {Extensions::Get<Vector3>(parameters, CloudMsgKey::position),
            Extensions::Get<Vector3>(parameters, CloudMsgKey::rotation)};
}

// The table must already hold a cannon property, because the name is read through it. SetWeaponId
// builds that name: the id 7 gives "C7".
Text CannonOf(const RoomTable& parameters) {
    return Extensions::Get<Ref<CannonProperty>>(parameters, CloudMsgKey::cannonProperty)->WeaponName;
}

Text MissileOf(const RoomTable& parameters) {
    return Extensions::Get<Ref<MissileProperty>>(parameters, CloudMsgKey::missileProperty)->WeaponName;
}

// Players' planes get the flag 0 here, while the methods behind CreateUnit leave the flag as the
// table brings it.
void SetKinds(RoomTable& parameters, UnitType unitType, SpecificType specificType) {
    parameters[CloudMsgKey::unitType] = unitType;
    parameters[CloudMsgKey::specificType] = specificType;
    parameters[CloudMsgKey::unitFlag] = 0;
}

/// Copies the template into the scene. None when there is no such template.
template <class Keeper>
Keeper* Place(const Loader::Template& unit, const Text& code, const Coord& coord) {
    if (!unit) {
        Log::Error(code + " not exit ");
        return nullptr;
    }
    return Instantiate(unit->root, coord.position, Quaternion::Euler(coord.angle))->template Need<Keeper>();
}

// Comes last in each creation, so that the manager receives the table with all that the caller has
// written to it. Null passes straight through, which spares most callers a check of their own.
template <class Keeper>
Keeper* Init(Keeper* keeper, const RoomTable& parameters) {
    if (keeper) keeper->UnitManager->InitUnitManager(parameters);
    return keeper;
}

// Reads specificType from the table, so a caller that decides it must run SetKinds first. Init is
// left to the caller, who can still change the plane before that.
AIPlaneHierarchyKeeper* MakeAIPlane(const RoomTable& parameters) {
    return UnitObjectCreator::InstantiateAIPlane(
        Extensions::Get<Text>(parameters, CloudMsgKey::unitCode),
        Extensions::Get<SpecificType>(parameters, CloudMsgKey::specificType), CannonOf(parameters),
        MissileOf(parameters), CoordOf(parameters));
}

}  // namespace

UnitHierarchyKeeper* UnitObjectCreator::CreateLocalPlayer(RoomTable& parameters) {
    SetKinds(parameters, UnitType::PlayerPlane, SpecificType::Planes);
    PlayerPlaneHierarchyKeeper* keeper =
        InstantiatePlayerPlane(Extensions::Get<Text>(parameters, CloudMsgKey::unitCode), CannonOf(parameters),
                               MissileOf(parameters), CoordOf(parameters));
    // Without a CameraManager the plane is created all the same, and its camera is just not
    // registered.
    if (keeper && CameraManager::Exist()) CameraManager::Inst()->mainCamera = keeper->MainCamera;
    return Init(keeper, parameters);
}

// The plane is built like one of the computer's, but its kind is Planes, so its name comes from
// GetPlaneName.
UnitHierarchyKeeper* UnitObjectCreator::CreateMirrorPlayer(RoomTable& parameters) {
    SetKinds(parameters, UnitType::RemotePlayerPlane, SpecificType::Planes);
    AIPlaneHierarchyKeeper* keeper = MakeAIPlane(parameters);
    // Control is what sets the computer's planes apart from this one. It is removed before Init
    // hands the plane to its manager.
    if (keeper) keeper->Object()->Remove(keeper->Control);
    return Init(keeper, parameters);
}

UnitHierarchyKeeper* UnitObjectCreator::CreateVirtualPlayer(RoomTable& parameters) {
    SetKinds(parameters, UnitType::AIPlane, SpecificType::RobotPlanes);
    return Init(MakeAIPlane(parameters), parameters);
}

UnitHierarchyKeeper* UnitObjectCreator::CreateUnit(RoomTable& parameters) {
    const auto specificType = Extensions::Get<SpecificType>(parameters, CloudMsgKey::specificType);
    // These comparisons rest on the order of SpecificType: a kind added up to BossPlanes is
    // created as a plane, and one after that up to RadarUnit as an Etc unit. Pilotless has to lie
    // behind RadarUnit to reach its own branch.
    if (specificType <= SpecificType::BossPlanes) return CreateNpcPlane(parameters);
    if (specificType <= SpecificType::RadarUnit) return CreatEtcUnit(parameters);
    return specificType == SpecificType::Pilotless ? CreatePilotless(parameters) : nullptr;
}

// Keeps the specificType of the table, because InstantiateAIPlane looks up the names of BossPlanes
// in another way.
UnitHierarchyKeeper* UnitObjectCreator::CreateNpcPlane(RoomTable& parameters) {
    parameters[CloudMsgKey::unitType] = UnitType::AIPlane;
    return Init(MakeAIPlane(parameters), parameters);
}

UnitHierarchyKeeper* UnitObjectCreator::CreatEtcUnit(RoomTable& parameters) {
    parameters[CloudMsgKey::unitType] = UnitType::Etc;
    // Templates are named after the kinds of units.
    const Text name = ToText(Extensions::Get<SpecificType>(parameters, CloudMsgKey::specificType));
    // The weapons are not read here, since some of these units have none: AddRadarUnit puts
    // neither cannon nor missile into the table.
    return Init(Place<UnitHierarchyKeeper>(Loader::EtcUnitTemplateLoader(name), name, CoordOf(parameters)),
                parameters);
}

UnitHierarchyKeeper* UnitObjectCreator::CreatePilotless(RoomTable& parameters) {
    const Text drone = "P1";
    parameters[CloudMsgKey::unitType] = UnitType::Etc;
    auto* keeper =
        Place<AIPlaneHierarchyKeeper>(Loader::EtcUnitTemplateLoader(drone), drone, CoordOf(parameters));
    if (!keeper) return nullptr;
    // "P1" serves as plane code, plane name and template name at once, so PlaneCodeMgr is not
    // asked.
    keeper->SetUp(drone, drone, drone, SpecificType::Pilotless, CannonOf(parameters), MissileOf(parameters));
    keeper->Object()->SetName("Pilotless_" + std::to_string(keeper->Object()->Id()));
    // The table's unitCode becomes the object's name, such as "Pilotless_42" for the id 42, which
    // tells apart drones that share one template. It must be written before Init passes the table
    // on.
    parameters[CloudMsgKey::unitCode] = keeper->Object()->Name();
    return Init(keeper, parameters);
}

PlayerPlaneHierarchyKeeper* UnitObjectCreator::InstantiatePlayerPlane(const Text& planeCode,
                                                                      const Text& cannonName,
                                                                      const Text& missileName,
                                                                      const Coord& coord) {
    const Text planeName = PlaneCodeMgr::Inst()->GetPlaneName(planeCode);
    const Text templateName = PlaneCodeMgr::Inst()->GetPlaneTemplateName(planeName);
    const auto plane = Loader::PlayerPlaneTemplateLoader(templateName);
    // If the plane's own template is missing, Place gets null as well. It then logs the plane
    // code, and no "Player" object without a model is left in the scene. Past the check below,
    // plane is therefore never null.
    auto* keeper = Place<PlayerPlaneHierarchyKeeper>(
        plane ? Loader::GameEctTemplateLoader("Player") : nullptr, planeCode, coord);
    if (!keeper) return nullptr;
    // The model hangs below EccentricWheel, so the position and rotation set next are relative to
    // that and not to the scene.
    SceneObject* model = Instantiate(plane->root, keeper->EccentricWheel);
    model->SetName("Model");
    model->SetLocalPosition({0.05f, 0, 0});
    model->SetLocalRotation({});
    auto* turning = model->Add<SyncRatation>();
    turning->master = keeper->Master;
    turning->client = model;
    model->Add<FighterOnTrigger>();
    // Has to follow the creation of the model, whose hierarchy keeper is one of the arguments.
    keeper->SetUp(planeCode, planeName, templateName, cannonName, missileName,
                  model->Need<PlayerPlaneTemplateHierarchyKeeper>());
    return keeper;
}

AIPlaneHierarchyKeeper* UnitObjectCreator::InstantiateAIPlane(const Text& planeCode,
                                                              SpecificType specificType,
                                                              const Text& cannonName, const Text& missileName,
                                                              const Coord& coord) {
    const PlaneCodeMgr* planes = PlaneCodeMgr::Inst();
    // Boss planes have a name lookup of their own; from the name on, all planes find their
    // template alike.
    const Text planeName = specificType == SpecificType::BossPlanes ? planes->GetBossPlaneName(planeCode)
                                                                    : planes->GetPlaneName(planeCode);
    const Text templateName = planes->GetPlaneTemplateName(planeName);
    auto* keeper =
        Place<AIPlaneHierarchyKeeper>(Loader::OtherPlaneTemplateLoader(templateName), planeCode, coord);
    if (keeper) keeper->SetUp(planeCode, planeName, templateName, specificType, cannonName, missileName);
    return keeper;
}
