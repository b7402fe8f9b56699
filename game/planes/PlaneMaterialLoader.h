#pragma once

#include "engine/render/MeshRenderer.h"

/// Paints a plane's model. Glass, pilot and what belongs to the cockpit keep their own materials.
class PlaneMaterialLoader : public engine::Component {
public:
    std::vector<engine::Ref<engine::MeshRenderer>> renderers;  // those that are painted
    engine::Ref<engine::MeshRenderer> PilotRenderer;
    engine::Ref<engine::MeshRenderer> GlassRenderer;

    void OnCreated() override;

    /// The paint has the name that PlaneCodeMgr gives the plane.
    void Load(const engine::Text& matName, bool showPilot);
    /// Looks through the model anew.
    void SetRenderers();
    void DisableAllRenderers();
};
