#pragma once

#include "game/battle/flight/SpeedControl.h"

/// How the player flies the plane. It flies straight on yet.
class PlayerControl5 : public engine::Component {
public:
    bool IsAerobatic = false;

    /// The plane begins a life.
    void StartOfPlayerControl(SpeedControl* speedControl);
    /// A frame of flight.
    void UpdateOfPlayerControl();

private:
    engine::Ref<SpeedControl> _speedControl;
};
