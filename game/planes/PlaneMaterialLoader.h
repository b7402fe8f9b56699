#pragma once

#include "engine/render/MeshRenderer.h"

/// Puts the paint on a plane's model. Glass, pilot and cockpit keep their own materials.
class PlaneMaterialLoader : public engine::Component {
public:
    std::vector<engine::Ref<engine::MeshRenderer>> renderers;  // the parts that are painted
    engine::Ref<engine::MeshRenderer> PilotRenderer;
    engine::Ref<engine::MeshRenderer> GlassRenderer;

    void OnCreated() override;

    /// Loads the paint, which has the name that PlaneCodeMgr gives the plane.
    void Load(const engine::Text& matName, bool showPilot);
    /// Finds the painted parts of the model again.
    void SetRenderers();
    void DisableAllRenderers();  // for scripts
};
