#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the battle events on the world map.
std::vector<Sample> EventPages();
