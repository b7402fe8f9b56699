#pragma once

#include "game/battle/flight/FlyCtlParams.h"
#include "game/config/DataMgrSingleton.h"

class PlayerControl5;

/// How the player's plane feels: flycontrolparam.json. What it leaves out stays as it is in the code.
class FlyControllerParam : public DataMgrSingleton<FlyControllerParam> {
public:
    /// Gives a plane that begins a life its values. A script can change them last.
    void UpdateParams(PlayerControl5* playControl, float rotateSpeed) const;

protected:
    void LoadConfig() override;

private:
    FlyCtlParams _params;
};
