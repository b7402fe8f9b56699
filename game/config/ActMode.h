#pragma once

#include "game/config/PlaneCategory.h"

/// The weekly battles with an entry fee, each for planes of one category. Servers know them by name and
/// number.
enum class ActMode { None, C_2v2, B_2v2, A_2v2, S_2v2 };

/// The category of the mode's planes; None for other battles.
constexpr PlaneCategory CategoryOf(ActMode mode) {
    return static_cast<PlaneCategory>(static_cast<int>(mode) - 1);
}
