#pragma once

#include "tests/pictures/Samples.h"

/// Pages about the player's planes and their weapons.
std::vector<Sample> PlanePages();
