#pragma once

#include "engine/maths/Quaternion.h"
#include "game/battle/flight/effects/PlaneMotion.h"
#include "game/battle/units/PlaneActionBase.h"

/// How a plane flies that somebody else controls, as far as its movements show it.
class SeenMotion : public PlaneMotion {
public:
    void OnEnabled() override;
    void Update() override;

private:
    void MeasureSpeed();
    void MeasureTurn();

    engine::Ref<PlaneActionBase> _action;
    engine::Quaternion _lastRotation;
};
