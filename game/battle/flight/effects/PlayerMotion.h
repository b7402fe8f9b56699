#pragma once

#include "game/battle/flight/effects/PlaneMotion.h"

class PlayerPlaneHierarchyKeeper;

/// How the plane of the player flies, by his commands.
class PlayerMotion : public PlaneMotion {
public:
    void OnCreated() override;
    /// A new life begins at the usual speed.
    void OnEnabled() override { speedStatus = SpeedStatus::Normal; }
    void Update() override;

private:
    void InUpSpeed() { speedStatus = SpeedStatus::SpeedUp; }
    void InDownSpeed() { speedStatus = SpeedStatus::SpeedDown; }
    void InAdjustSpeed() { speedStatus = SpeedStatus::Normal; }

    engine::Ref<PlayerPlaneHierarchyKeeper> _keeper;
};
