#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// Shows the shadow below the plane on the stand: a picture for each model, which turns with the plane.
class ShadowManager : public engine::Component {
public:
    // Lies flat on the stand; by default this component's object.
    engine::Ref<engine::SceneObject> ShadowTrans;
    engine::Text Shader = "sprite";

    void OnFilled() override;
    void OnCreated() override;
    void LateUpdate() override;

    void UpdateShadow(const engine::Text& planeCode, engine::SceneObject* plane);

private:
    engine::Material& ShadowMat();
    engine::Texture* LoadTexture(const engine::Text& name);

    engine::Ref<engine::SceneObject> _currentPlaneTransform;
    engine::Ref<engine::Material> _shadowMat;
    std::unordered_map<engine::Text, engine::Ref<engine::Texture>> _shadowTextures;
};
