#pragma once

#include "engine/core/Text.h"

/// The kinds of goods in a supply box.
enum class SupplyBox_Market_Class { None, Pay, CAD, T, Cannon, Missile, P, E, R, X };

/// One thing in a supply box.
struct SupplyBoxObject {
    SupplyBox_Market_Class mainClass = SupplyBox_Market_Class::None;
    engine::Text objectID;
    int amout = 0;
};
