#pragma once

#include "game/config/AnimationParams.h"

/// The design tables. Each is read when it is first asked for.
class CfgDataCollection {
public:
    /// As written in the code when the assets have none.
    static const AnimationParams& GetAnimationCfgData();
};
