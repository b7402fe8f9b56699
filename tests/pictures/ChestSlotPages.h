#pragma once

#include "tests/pictures/Samples.h"

/// The pages with the player's chests.
std::vector<Sample> ChestSlotPages();
