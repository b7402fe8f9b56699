/*
 * Draws the shadow with one material, whose picture is exchanged for each plane, and follows the
 * plane's heading in every frame. Textures are kept by name once loaded. Until UpdateShadow has
 * chosen a plane, LateUpdate does nothing.
 */
#include "game/planes/ShadowManager.h"

#include "engine/core/FindOr.h"
#include "engine/render/ObjectRenderer.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"

using namespace engine;

namespace {
// Degrees by which planes were turned when the pictures of their shadows were drawn.
constexpr float DrawnYaw = 150;
}  // namespace

void ShadowManager::OnFilled() {
    if (!ShadowTrans) ShadowTrans = Object();
}

void ShadowManager::OnCreated() {
    if (auto* renderer = Object()->Get<ObjectRenderer>()) renderer->SetSharedMaterial(&ShadowMat());
}

// Made on first use, so OnCreated and UpdateShadow may come in either order.
Material& ShadowManager::ShadowMat() {
    if (!_shadowMat) {
        _shadowMat = Make<Material>(Shader);
        _shadowMat->SetColor("_TintColor", Color32{255, 255, 255, 200});
    }
    return *_shadowMat;
}

Texture* ShadowManager::LoadTexture(const Text& name) {
    if (Texture* known = FindOr(_shadowTextures, name, nullptr)) return known;
    const auto texture = Loader::ShadowTextureLoader(name);
    // A failed load is not kept, so the next call tries again.
    if (!texture)
        Log::Error("Error path:" + name);
    else
        _shadowTextures[name] = texture;
    return texture;
}

void ShadowManager::UpdateShadow(const Text& planeCode, SceneObject* plane) {
    const PlaneCodeMgr& looks = *PlaneCodeMgr::Inst();
    _currentPlaneTransform = plane;
    ShadowMat().SetPicture("_MainTex",
                           LoadTexture(looks.GetPlaneShadowTexture(looks.GetPlaneName(planeCode))));
    // Places the shadow at once, without waiting for the engine's next call.
    LateUpdate();
}

void ShadowManager::LateUpdate() {
    if (!_currentPlaneTransform) return;
    const Vector3 angles = ShadowTrans->Angles();
    ShadowTrans->SetLocalPosition({});
    // A plane at 200 degrees gives the shadow 50; its other angles stay.
    ShadowTrans->SetAngles({angles.x, _currentPlaneTransform->Angles().y - DrawnYaw, angles.z});
}
