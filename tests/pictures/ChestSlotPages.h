#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages with the player's chests.
std::vector<Sample> ChestSlotPages();
