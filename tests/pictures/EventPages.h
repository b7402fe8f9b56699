#pragma once

#include "tests/pictures/Samples.h"

/// Battle events of the world map.
std::vector<Sample> EventPages();
