#pragma once

#include "game/common/Cost.h"

/// What the player can pay.
class CostHelper {
public:
    /// From what he owns of just this kind.
    static bool IsMoneyEnough(const Cost& cost);
};
