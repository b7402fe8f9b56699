#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// The shadow on the stand below the plane: a picture for each model, which turns as the plane does.
class ShadowManager : public engine::Component {
public:
    engine::Ref<engine::SceneObject> ShadowTrans;  // lies flat; its own object when none is set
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
