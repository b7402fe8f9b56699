#pragma once

#include "game/battle/flight/effects/PlaneMotion.h"

/// Opens the petals of the engines' nozzles when the plane speeds up. Any petal may be missing.
class TailpipeControl : public engine::Component {
public:
    // The petals of the left engine, or of the only one: above, and at its sides.
    engine::Ref<engine::SceneObject> l1;
    engine::Ref<engine::SceneObject> l2;
    engine::Ref<engine::SceneObject> l3;
    engine::Ref<engine::SceneObject> r1;
    engine::Ref<engine::SceneObject> r2;
    engine::Ref<engine::SceneObject> r3;
    float tailpipeAngle = 15;

    void OnCreated() override;
    void Update() override;

private:
    void TailpipeAnim(float angle);

    engine::Ref<PlaneMotion> _motion;
    float _angle = 0;
    float _velocity = 0;
};
