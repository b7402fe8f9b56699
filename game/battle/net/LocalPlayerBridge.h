#pragma once

#include "game/battle/net/PlaneBridge.h"
#include "game/battle/units/PlayerPlaneAction.h"

/// Connects the room with the plane of this device's player.
class LocalPlayerBridge : public PlaneBridge {
public:
    using PlaneBridge::PlaneBridge;

    bool IsAerobatic() const override { return Plane().IsAerobatic(); }
    bool IsSpeedUp() const override { return Plane().IsSpeedUp(); }

private:
    const PlayerPlaneAction& Plane() const { return dynamic_cast<PlayerPlaneAction&>(*Action); }
};
