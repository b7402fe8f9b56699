#pragma once

#include "game/battle/flight/effects/PlaneMotion.h"

class PlayerPlaneHierarchyKeeper;

/// Of the plane that the player flies, as he commands it.
class PlayerMotion : public PlaneMotion {
public:
    void OnCreated() override;
    void OnDestroyed() override;
    void Update() override;

private:
    void InUpSpeed() { speedStatus = SpeedStatus::SpeedUp; }
    void InDownSpeed() { speedStatus = SpeedStatus::SpeedDown; }
    void InAdjustSpeed() { speedStatus = SpeedStatus::Normal; }

    engine::Ref<PlayerPlaneHierarchyKeeper> _keeper;
};
