#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

/// Lets an engine's flame burn only during the close-up, and only on planes that the player owns.
class PlaneEngineInMenu : public engine::Component {
public:
    engine::Text bindPlane;
    engine::Ref<engine::ParticleSystem> emitter;
    bool isPlaneFocus = false;

    void OnCreated() override;

    void Init(const engine::Text& planeCode) { bindPlane = planeCode; }
    void OnChangePlane(engine::Text planeCode) { isPlaneFocus = planeCode == bindPlane; }
    void OnMainUICloseUpUpdate(bool entering);
};
