/*
 * Hangs flames, trails and air streams on plane models and sets their scale and box collider.
 * Colours and sizes come from the AppearanceData asset, those of the flames by the plane's nature,
 * while effects are loaded by name and become children of their mount. EquipEngine serves one
 * mount, and the battle and menu variants run it over the whole table of flames. Scale has to be
 * set before the collider, which is worked out from it.
 */
#include "game/battle/units/AppearanceControl.h"

#include "engine/physics/Collider.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Instantiate.h"
#include "game/battle/flight/effects/EngineFlame.h"
#include "game/common/DataAsset.h"
#include "game/common/LayerMgr.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/planes/PlaneEngineInMenu.h"

using namespace engine;

namespace {

struct Flame {
    const char* mount;
    const char* effect;
};
// Mount names are the search key of EquipEngine: a mount that is not listed here gets no flame,
// even when the model has it.
constexpr Flame flames[] = {
    {"EL", "EngineFlame"},      {"ER", "EngineFlame"},       {"EM", "EngineFlameBig"},
    {"EM2", "EngineFlameBig"},  {"ELS", "EngineFlameSmall"}, {"ERS", "EngineFlameSmall"},
    {"ELX", "EngineFlameBigX"}, {"ERX", "EngineFlameBigX"},
};

const AppearanceData& Looks() { return DataAsset<AppearanceData>("AppearanceData"); }

// Throws for a nature that the table lacks, so callers use the result unchecked.
template <class T>
const T& Of(const Text& nature, const AppearanceData::ByNature<T>& looks) {
    const auto found = looks.find(nature);
    if (found == looks.end()) throw Error("AppearanceData lacks " + nature.Str());
    return found->second;
}

SceneObject* Equip(std::string_view effect, SceneObject* parent) {
    const auto made = Loader::GameEctTemplateLoader(effect);
    if (!made) throw Error("there is no effect \"" + std::string(effect) + "\"");
    return Instantiate(made->root, parent);
}

// Dividing by the scale keeps the box at the wanted size however large the model is: size 10 on a
// model of scale 2 gives a box of 5. A model without a box collider is left as it is.
void SetColliderSize(SceneObject* model, const Vector3& size) {
    if (auto* box = model->Get<BoxCollider>()) box->SetSize(size / model->Scale());
}

}  // namespace

SceneObject* AppearanceControl::EquipEngine(const Text& planeCode, SceneObject* model,
                                            std::string_view mountName) {
    SceneObject* mount = model->Find(mountName);
    const Flame* flame = std::ranges::find(flames, mountName, &Flame::mount);
    if (!mount || flame == std::end(flames)) return nullptr;
    const Text nature = ToText(PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode));
    SceneObject* effect = Equip(flame->effect, mount);
    const Color& color = Of(nature, Looks().EngineColor);
    const Vector2 opacity = Of(nature, Looks().EngineAlpha) * UIDataUtils::CX;
    for (ObjectRenderer* renderer : effect->GetAllInChildren<ObjectRenderer>(true)) {
        renderer->OwnMaterial().SetColor("_TintColor", color);
        if (auto* flame = renderer->Object()->Get<EngineFlame>())
            flame->ResetColor(color, opacity.x, opacity.y);
    }
    // Reaches only a particle system on the effect's root object; the loop above also covers the
    // children.
    SetParticleAnimatorColorAnimation(effect, nature);
    return effect;
}

void AppearanceControl::EquipEngineInBattlefield(const Text& planeCode, SceneObject* model) {
    for (const Flame& flame : flames) EquipEngine(planeCode, model, flame.mount);
}

void AppearanceControl::EquipEngineInMenu(const Text& planeCode, SceneObject* model) {
    // Only x is read, so the scale is taken to be the same on all axes. The parent's scale counts
    // before the model's own.
    const float size = (model->Parent() ? model->Parent() : model)->Scale().x;
    for (const Flame& flame : flames) {
        SceneObject* effect = EquipEngine(planeCode, model, flame.mount);
        if (!effect) continue;
        effect->SetLayer(LayerMgr::Layer_FightUnit());
        for (ParticleSystem* emitter : effect->GetAllInChildren<ParticleSystem>(true)) {
            emitter->Object()->Add<PlaneEngineInMenu>()->Init(planeCode);
            if (auto* flame = emitter->Object()->Get<EngineFlame>())
                flame->SetEmitterLocalVelocity(SpeedStatus::Normal);
            // Scaling multiplies what the emitter holds now, so it has to follow the setting of
            // the velocity above and happen once for each new effect. At size 0.5 a minSize of 2
            // becomes 1.
            emitter->minSize *= size;
            emitter->maxSize *= size;
            emitter->localVelocity *= size;
        }
    }
}

void AppearanceControl::SetParticleAnimatorColorAnimation(SceneObject* effect, const Text& nature) {
    if (auto* particles = effect->Get<ParticleSystem>()) particles->colors = Of(nature, Looks().ColorAnim);
}

void AppearanceControl::EquipTrail(PlaneHierarchyKeeper* keeper) {
    EquipTrail(TrailType::TR, keeper);
    EquipTrail(TrailType::TL, keeper);
}

void AppearanceControl::EquipTrail(TrailType side, PlaneHierarchyKeeper* keeper) {
    Equip("Trail", side == TrailType::TL ? keeper->TL : keeper->TR)->Need<TrailRender>()->SetUp(keeper);
}

void AppearanceControl::EquipAirFlow(SceneObject* parent) { Equip("AirFlow", parent); }

SceneObject* AppearanceControl::EquipClimboutAirflow(SceneObject* parent) {
    SceneObject* air = Equip("ClimboutAirflow", parent);
    air->SetLocalPosition(Looks().ClimboutAirflowPosition);
    air->SetLocalAngles(Looks().ClimboutAirflowAngle);
    return air;
}

void AppearanceControl::SetPlayerPlaneSize(SceneObject* model, const Text& planeCode) {
    // Replaces the old scale instead of multiplying it, so repeated calls don't add up.
    model->SetLocalScale(PlaneCodeMgr::Inst()->GetPlaneDisplayScale(planeCode) * Vector3::One);
}

void AppearanceControl::SetPlayerPlaneColliderSize(SceneObject* model) {
    SetColliderSize(model, Looks().PlayerPlaneColliderSize);
}

void AppearanceControl::SetRobotPlaneModelParam(SceneObject* root, const Text& planeCode) {
    SetPlayerPlaneSize(root, planeCode);
    SetPlayerPlaneColliderSize(root);
}

void AppearanceControl::SetAiPlaneModelParam(SceneObject* root, const Text& planeCode) {
    SetPlayerPlaneSize(root, planeCode);
    // Enlarges the whole model, not just its collider: display scale 2 and modulus 1.5 give 3. The
    // collider call must come last, as it divides by this final scale.
    root->SetLocalScale(root->LocalScale() * Looks().AIPlaneColliderSizeModulus);
    SetColliderSize(root, Looks().AIPlaneColliderSize);
}
